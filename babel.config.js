module.exports = api => {
  api.cache(true);
  return {
    presets: ['babel-preset-expo'],
    // jest runs plain scripts, which can't load a module by `import()`
    env: { test: { plugins: ['@babel/plugin-transform-dynamic-import'] } },
  };
};
