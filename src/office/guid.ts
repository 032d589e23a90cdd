// Names that no two things share, in whatever file they stand.

/** The braces and digits by which some parts are told apart everywhere. */
export function guid(): string {
  // A page without a secure address has no `randomUUID`.
  const bytes = crypto.getRandomValues(new Uint8Array(16))
  const digits = Array.from(bytes, byte => byte.toString(16).padStart(2, '0')).join('')
  return `{${digits.toUpperCase().replace(/^(.{8})(.{4})(.{4})(.{4})/, '$1-$2-$3-$4-')}}`
}
