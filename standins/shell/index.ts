console.log('KELD-STANDIN');
require('../../index');
