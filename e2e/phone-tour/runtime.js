// Jest's module loader, which would read and compile the whole app anew at each of its starts.
const { Script } = require('node:vm');
const { default: Runtime } = require('jest-runtime');

module.exports = class extends Runtime {
  scripts = new Map();

  transformFile(filename, options) {
    return this._fileTransforms.get(filename)?.code ?? super.transformFile(filename, options);
  }

  createScriptFromCode(code, filename) {
    if (!this.scripts.has(filename)) this.scripts.set(filename, new Script(this.wrapCodeInModuleWrapper(code), { filename }));
    return this.scripts.get(filename);
  }
};
