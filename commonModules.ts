// Phones have all scripts in one bundle, and run each module when a root first needs it.
export {};
