// what browsers have and phones lack (URL, structuredClone), and parts of the app that load when used
import 'expo';
