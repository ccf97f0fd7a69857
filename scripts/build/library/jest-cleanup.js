const { queryClient } = require('./kit/loading/queryClient');

// the next test starts with nothing loaded, and no timer keeps the process alive
afterEach(() => queryClient.clear());
