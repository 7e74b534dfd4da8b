const {getDefaultConfig} = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// A module runs when it is first used, not when the app starts.
config.transformer.getTransformOptions = async () => ({
  transform: {experimentalImportSupport: true, inlineRequires: true},
});

// Without a cloud of its own the app in the browser finds one here.
let standIn;
const openStandIn = async () => {
  const {createMiddleware} = await import('./server/middleware.mjs');
  return createMiddleware('server/data/records.jsonl');
};
config.server.enhanceMiddleware = serve => async (request, response, next) => {
  if (!request.url.startsWith('/stand-in/')) return serve(request, response, next);
  standIn ??= openStandIn();
  return (await standIn)(request, response).catch(next);
};

module.exports = config;
