const path = require('node:path');

const { getDefaultConfig } = require('expo/metro-config');

/**
 * Two environment variables change what is bundled:
 * - KELD_SETTINGS names the settings of a deployment; without it the stand-ins' or the example's are used.
 * - KELD_STANDINS starts the stand-in shell, which then loads Keld as the native shell would.
 */
const withStandins = Boolean(process.env.KELD_STANDINS);
const settings =
  process.env.KELD_SETTINGS || `settings/${withStandins ? 'standins' : 'example'}.ts`;

const replaced = {
  '#settings': path.resolve(__dirname, settings),
  ...(withStandins && { './index.ts': path.join(__dirname, 'standins/shell/index.ts') }),
};

const standins = path.join(__dirname, 'standins') + path.sep;

const config = getDefaultConfig(__dirname);
const isFromOutside = origin => path.dirname(origin) === __dirname && path.basename(origin) === '.';

config.resolver.resolveRequest = (context, name, platform) => {
  const filePath = replaced[name];
  const isEntry = isFromOutside(context.originModulePath);
  if (filePath && (name.startsWith('#') || isEntry)) return { type: 'sourceFile', filePath };
  const resolution = context.resolveRequest(context, name, platform);
  if (!withStandins && resolution.filePath?.startsWith(standins)) {
    throw new Error(`Stand-ins never ship: ${context.originModulePath} imports ${name}`);
  }
  return resolution;
};

module.exports = config;
