// The parts of the recognition library that it has no types for.

declare module 'tesseract.js-core/tesseract-core-simd-lstm.wasm.js' {
  const core: unknown
  // biome-ignore lint/style/noDefaultExport: this is how the library gives it
  export default core
}

declare module 'tesseract.js/src/worker-script/index.js' {
  export function setAdapter(adapter: Record<string, unknown>): void
  export function dispatchHandlers(request: unknown, answer: (answer: unknown) => void): void
}
