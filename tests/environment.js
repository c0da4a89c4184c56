const { testEnvironment } = require('jest-expo/jest-preset');
const PhoneEnvironment = require(testEnvironment);

/** The application's clocks, notices and retries are never stopped. They must not outlive the tests of a file. */
module.exports = class extends PhoneEnvironment {
  timers = [];

  async setup() {
    await super.setup();
    for (const name of ['setTimeout', 'setInterval']) {
      const start = this.global[name];
      const noted = (...args) => this.timers[this.timers.push(start(...args)) - 1];
      this.global[name] = Object.setPrototypeOf(noted, start);
    }
  }

  async teardown() {
    this.timers.forEach(clearTimeout);
    await super.teardown();
  }
};
