// The named shapes of OpenDocument by the names that Office files and decks have for them.

const NAMES: Readonly<Record<string, string>> = {
  'round-rectangle': 'roundRect',
  'isosceles-triangle': 'triangle',
  'right-triangle': 'rtTriangle',
  cross: 'plus',
  ring: 'donut',
  forbidden: 'noSmoking',
  circle: 'ellipse',
  smiley: 'smileyFace',
  lightning: 'lightningBolt',
  paper: 'foldedCorner',
  'pentagon-right': 'homePlate',
  'four-headed-arrow': 'quadArrow',
  'notched-right-arrow': 'notchedRightArrow',
  'left-right-arrow': 'leftRightArrow',
  'up-down-arrow': 'upDownArrow',
  'rectangular-callout': 'wedgeRectCallout',
  'round-rectangular-callout': 'wedgeRoundRectCallout',
  'round-callout': 'wedgeEllipseCallout',
  'cloud-callout': 'cloudCallout',
  'vertical-scroll': 'verticalScroll',
  'horizontal-scroll': 'horizontalScroll',
  bang: 'star12',
  'brace-pair': 'bracePair',
  'bracket-pair': 'bracketPair',
}

const hasName = (name: string): boolean => /^[a-z][a-z\d]+$/i.test(name)

/** Shapes that came from Office files say so in their names. */
export const plainType = (type: string): string => type.replace(/^ooxml-/, '')

/** A rectangle for the shapes that a file draws by its own formulas. */
export function presetOf(type: string | undefined): string {
  const name = plainType(type ?? 'rectangle').replace(/^flowchart/, 'flowChart')
  if (Object.hasOwn(NAMES, name)) return NAMES[name] ?? 'rect'
  if (name === 'rectangle' || name === 'non-primitive' || name.startsWith('mso-')) return 'rect'
  const camel = name.replace(/-(\w)/g, (_, letter: string) => letter.toUpperCase())
  return hasName(camel) ? camel : 'rect'
}
