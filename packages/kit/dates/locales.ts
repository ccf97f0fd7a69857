// phones show weekdays and months in their own language
import 'moment/min/locales';
