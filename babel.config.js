module.exports = api => {
  const isPublished = api.caller(caller => caller?.isDev === false);
  return {
    presets: ['babel-preset-expo'],
    plugins: isPublished ? ['./scripts/direct-imports.cjs'] : [],
    // jest runs plain scripts, which can't load a module by `import()`
    env: { test: { plugins: ['@babel/plugin-transform-dynamic-import'] } },
  };
};
