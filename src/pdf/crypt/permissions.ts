// What the author of a protected file lets others do with it.

export interface Permissions {
  print: boolean
  /** Text and pictures. */
  copy: boolean
  modify: boolean
  /** Add and change marks. */
  annot: boolean
  /** Fill in forms. */
  forms: boolean
  /** Add, turn and remove pages. */
  assemble: boolean
}

/** The bits of each right in the number that files store. Printing has a second one for its high quality. */
const BITS: Readonly<Record<keyof Permissions, number>> = {
  print: 4 + 2048,
  copy: 16,
  modify: 8,
  annot: 32,
  forms: 256,
  assemble: 1024,
}
const NAMES = Object.keys(BITS) as (keyof Permissions)[]

/** Bits that are always set; reading aloud is never forbidden. */
const ALWAYS = 0xfffff2c0

const permissions = (allowed: (name: keyof Permissions) => boolean): Permissions =>
  Object.fromEntries(NAMES.map(name => [name, allowed(name)])) as unknown as Permissions

export const EVERYTHING = permissions(() => true)

export const permissionsOf = (stored: number): Permissions => permissions(name => (stored & BITS[name]) !== 0)

/** As files store them: a signed number. */
export const storedPermissions = (allowed: Permissions): number =>
  NAMES.reduce((bits, name) => (allowed[name] ? bits | BITS[name] : bits), ALWAYS) | 0

/** One right to change something is enough to work on the file. */
export const mayChange = ({ modify, annot, assemble }: Permissions): boolean => modify || annot || assemble
