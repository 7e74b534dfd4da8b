const {copyFileSync} = require('node:fs');
const {getDefaultConfig} = require('expo/metro-config');

// In the browser maps load it by its address; a bundler can't take it in.
const MAP_WORKER = 'maplibre-gl-worker.mjs';

/** Fonts of thousands of icons give way to those with the app's own. While developing any icon can be tried. */
async function cutIcons(resolver) {
  const {cutIcons: cut} = await import('./scripts/cutIcons.mjs');
  const places = await cut();
  const placeOf = path => places.get(path) ?? path;
  resolver.resolveRequest = (context, name, platform) => {
    const found = context.resolveRequest(context, name, platform);
    if (found.type === 'sourceFile') return {...found, filePath: placeOf(found.filePath)};
    if (found.type === 'assetFiles') return {...found, filePaths: found.filePaths.map(placeOf)};
    return found;
  };
}

/** Without a cloud of its own the app in the browser finds one here. */
function offerStandIn(server) {
  let standIn;
  const open = async () => {
    const {createMiddleware} = await import('./server/middleware.mjs');
    return createMiddleware('server/data/records.jsonl');
  };
  server.enhanceMiddleware = serve => async (request, response, next) => {
    if (!request.url.startsWith('/stand-in/')) return serve(request, response, next);
    standIn ??= open();
    return (await standIn)(request, response).catch(next);
  };
}

/** Build settings are written into the code, so what was made with others can't be used again. */
const buildSettings = () =>
  JSON.stringify(
    Object.entries(process.env)
      .filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
      .sort(),
  );

module.exports = (async () => {
  copyFileSync(
    `${__dirname}/node_modules/maplibre-gl/dist/${MAP_WORKER}`,
    `${__dirname}/public/${MAP_WORKER}`,
  );
  const config = getDefaultConfig(__dirname);
  config.cacheVersion = buildSettings();

  // A module runs when it is first used, not when the app starts.
  config.transformer.getTransformOptions = async () => ({
    transform: {experimentalImportSupport: true, inlineRequires: true},
  });

  offerStandIn(config.server);
  if (process.env.NODE_ENV === 'production') await cutIcons(config.resolver);
  return config;
})();
