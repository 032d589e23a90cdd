// The named shapes of OpenDocument by the names that Office files have for them.

const NAMES = new Map(
  Object.entries({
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
  }),
)

/** Shapes that came from Office files say so in their names, and have the adjustments of those. */
export const FOREIGN = /^ooxml-/
export const plainType = (type: string): string => type.replace(FOREIGN, '')

/** What a shape would be called in an Office file, which need not know it. */
export function officeName(type: string): string {
  const name = plainType(type).replace(/^flowchart/, 'flowChart')
  if (name === 'rectangle') return 'rect'
  return NAMES.get(name) ?? name.replace(/-(\w)/g, (_, letter: string) => letter.toUpperCase())
}
