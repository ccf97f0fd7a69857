// every browser has them
export {};
