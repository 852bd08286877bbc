const { cpSync } = require('node:fs');
const { join } = require('node:path');
const { withMainApplication } = require('expo/config-plugins');

const PACKAGE = 'com.drelm.quoxlen.net';
const PROVIDER = 'com.facebook.react.modules.network.OkHttpClientProvider';
const START = 'super.onCreate()';
/**
 * A call that meets a connection just closed by the server fails, since it isn't repeated. Servers keep an idle one
 * for 5 seconds or more, so it is given up before that.
 */
const IDLE_SECONDS = 4;
const FACTORY = `
    ${PROVIDER}.setOkHttpClientFactory {
      ${PROVIDER}.createClientBuilder(this)
        .addInterceptor(${PACKAGE}.SendOnce())
        .connectionPool(okhttp3.ConnectionPool(5, ${IDLE_SECONDS}, java.util.concurrent.TimeUnit.SECONDS))
        .build()
    }`;

/** Keeps Android's HTTP client from repeating a call. Expo's fetch and React Native's both get theirs from this factory. */
module.exports = (config) =>
  withMainApplication(config, (mod) => {
    const { modResults: source, modRequest } = mod;
    if (!source.contents.includes(START)) throw new Error(`MainApplication has no ${START} to add to`);
    if (!source.contents.includes(FACTORY)) source.contents = source.contents.replace(START, START + FACTORY);
    const folder = join(modRequest.platformProjectRoot, 'app/src/main/java', ...PACKAGE.split('.'));
    cpSync(join(__dirname, 'SendOnce.java'), join(folder, 'SendOnce.java'));
    return mod;
  });
