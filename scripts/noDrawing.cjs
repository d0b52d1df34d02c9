/** Stands for every drawing in unit tests: none looks at them, and they take long to load. */
const Nothing = () => null;
module.exports = new Proxy({}, { get: (_, name) => name === '__esModule' || Nothing });
