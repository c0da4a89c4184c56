const PhoneEnvironment = require(require('jest-expo/jest-preset').testEnvironment);

/** A test file that names this as its `@jest-environment` runs on a device in Los Angeles. */
module.exports = class extends PhoneEnvironment {
  async setup() {
    await super.setup();
    this.zoneAtHome = process.env.TZ;
    process.env.TZ = 'America/Los_Angeles';
  }

  async teardown() {
    process.env.TZ = this.zoneAtHome;
    await super.teardown();
  }
};
