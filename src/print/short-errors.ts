// Import it before a library that tries out the browser by making errors and reading where they come from: for that the
// browser reads the whole script once more. This is the one module that works when it is imported.

const usual = Error.stackTraceLimit
Error.stackTraceLimit = 0

/** Errors tell again where they come from. */
export function tellWhere(): void {
  Error.stackTraceLimit = usual
}
