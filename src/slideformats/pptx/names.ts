// What shapes are called in files. Some names are marks: in a file of its own the suite tells by them what a shape is.
import type { Role, SlideElement } from '../../deck/elements'

const ROLES: readonly (readonly [Role, string])[] = [
  ['title', 'Sarlavha'],
  ['subtitle', 'Kichik sarlavha'],
  ['body', 'Matn'],
]

const KINDS = {
  text: 'Matn maydoni',
  shape: 'Shakl',
  image: 'Rasm',
  table: 'Jadval',
  chart: 'Diagramma',
  video: 'Video',
  audio: 'Ovoz',
} as const

export const groupName = (id: number): string => `Guruh ${id}`
export const connectorName = (id: number): string => `Ulagich ${id}`

export function shapeName(el: SlideElement, id: number): string {
  const role = el.type === 'text' && ROLES.find(([known]) => known === el.role)?.[1]
  return `${role || KINDS[el.type === 'media' ? el.kind : el.type]} ${id}`
}

const BACKDROP = ' (fon)'
/** Of what belongs to the ground of a slide, and stays in place while one works. */
export const backdropName = (name: string): string => (isBackdropName(name) ? name : name + BACKDROP)
export const isBackdropName = (name: string): boolean => name.endsWith(BACKDROP)

/** The role that a name tells; free text boxes have none. */
export const roleOfName = (name: string): Role | undefined =>
  ROLES.find(([, word]) => new RegExp(`^${word} \\d`).test(name))?.[0]

/** Other programs forget that a shape was a text box when they save the file. */
export const isTextName = (name: string): boolean =>
  roleOfName(name) !== undefined || name.startsWith(KINDS.text)

/** What the user put under all slides. */
export const masterName = (number: number): string => `Namuna ${number}`
export const isMasterName = (name: string): boolean => /^Namuna \d+$/.test(name)

export const decorationName = (number: number): string => `Bezak ${number}`
/** Footers and the decorations of the theme are made anew from the deck, so their shapes are passed over. */
export const isDrawnAnew = (name: string): boolean => name.startsWith('Kelvara:') || /^Bezak \d+$/.test(name)
