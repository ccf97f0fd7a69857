// adds what phones lack (URL, structuredClone) and makes `import()` work
import 'expo';
