// Adds the direct-imports plugin only if the caller reports `isDev: false`.
module.exports = api => {
  const isPublished = api.caller(caller => caller?.isDev === false);
  return {
    presets: ['babel-preset-expo'],
    plugins: isPublished ? ['./scripts/direct-imports.cjs'] : [],
  };
};
