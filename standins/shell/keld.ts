/** Keld, and the roots that belong to the stand-ins. */
import '../../browser';
import '../../index';
import '../specimens';
import './landingPage';
import './webApp/register';
