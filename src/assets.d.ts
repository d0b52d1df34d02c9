/** In the browser build a file import is the address of the file. */
declare module '*.woff2' {
  const address: string;
  export default address;
}
