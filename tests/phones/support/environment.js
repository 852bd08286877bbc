const { fork } = require('node:child_process');
const { once } = require('node:events');
const ReactNativeEnvironment = require('@react-native/jest-preset/jest/react-native-env');

/** Each test file has its own sandbox, so the desk's calls don't need a desk ID. */
module.exports = class PhoneEnvironment extends ReactNativeEnvironment {
  async setup() {
    await super.setup();
    this.sandbox = fork('sandbox/main.ts', {
      execArgv: ['--import', 'tsx'],
      env: { ...process.env, PORT: '0' },
      stdio: ['ignore', 'ignore', 'inherit', 'ipc'],
    });
    const [address] = await Promise.race([once(this.sandbox, 'message'), once(this.sandbox, 'exit')]);
    if (typeof address !== 'string') throw new Error('The sandbox did not start');
    this.global.process.env.EXPO_PUBLIC_BASE_URL = address;
    // The preset has replaced `fetch` by one that never answers.
    this.global.nodeFetch = fetch;
  }

  async teardown() {
    this.sandbox?.kill();
    await super.teardown();
  }
};
