// Sounds and films by the endings of their files.

const TYPES: readonly [ending: string, type: string][] = [
  ['mp4', 'video/mp4'],
  ['m4v', 'video/mp4'],
  ['mov', 'video/quicktime'],
  ['webm', 'video/webm'],
  ['ogv', 'video/ogg'],
  ['wmv', 'video/x-ms-wmv'],
  ['avi', 'video/x-msvideo'],
  ['mpg', 'video/mpeg'],
  ['mpeg', 'video/mpeg'],
  ['mp3', 'audio/mpeg'],
  ['mp3', 'audio/mp3'],
  ['wav', 'audio/wav'],
  ['wav', 'audio/x-wav'],
  ['wav', 'audio/wave'],
  ['m4a', 'audio/mp4'],
  ['m4a', 'audio/x-m4a'],
  ['aac', 'audio/aac'],
  ['oga', 'audio/ogg'],
  ['ogg', 'audio/ogg'],
  ['wma', 'audio/x-ms-wma'],
  ['mid', 'audio/midi'],
]

/** Undefined for what is neither a sound nor a film. */
export const mediaTypeOf = (ending: string): string | undefined =>
  TYPES.find(([known]) => known === ending.toLowerCase())?.[1]

/** Of types that nobody listed, what stands behind the slash says enough. */
export const endingOf = (type: string): string =>
  TYPES.find(([, known]) => known === type)?.[0] ?? type.replace(/^.*[/.-]/, '').replace(/\W/g, '')
