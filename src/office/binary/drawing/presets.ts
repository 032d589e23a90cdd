// The names of preset shapes by the numbers that old files call them by. A point stands for a name that there isn't.

const NAMES =
  'path rect roundRect ellipse diamond triangle rtTriangle parallelogram trapezoid hexagon octagon plus star5 ' +
  'rightArrow . homePlate cube . . arc line plaque can donut . . . . . . . . straightConnector1 bentConnector2 ' +
  'bentConnector3 bentConnector4 bentConnector5 curvedConnector2 curvedConnector3 curvedConnector4 curvedConnector5 ' +
  'callout1 callout2 callout3 accentCallout1 accentCallout2 accentCallout3 borderCallout1 borderCallout2 ' +
  'borderCallout3 accentBorderCallout1 accentBorderCallout2 accentBorderCallout3 ribbon ribbon2 chevron pentagon ' +
  'noSmoking star8 star16 star32 wedgeRectCallout wedgeRoundRectCallout wedgeEllipseCallout wave foldedCorner ' +
  'leftArrow downArrow upArrow leftRightArrow upDownArrow irregularSeal1 irregularSeal2 lightningBolt heart picture ' +
  'quadArrow leftArrowCallout rightArrowCallout upArrowCallout downArrowCallout leftRightArrowCallout ' +
  'upDownArrowCallout quadArrowCallout bevel leftBracket rightBracket leftBrace rightBrace leftUpArrow bentUpArrow ' +
  'bentArrow star24 stripedRightArrow notchedRightArrow blockArc smileyFace verticalScroll horizontalScroll ' +
  'circularArrow . uturnArrow curvedRightArrow curvedLeftArrow curvedUpArrow curvedDownArrow cloudCallout ' +
  'ellipseRibbon ellipseRibbon2 flowChartProcess flowChartDecision flowChartInputOutput flowChartPredefinedProcess ' +
  'flowChartInternalStorage flowChartDocument flowChartMultidocument flowChartTerminator flowChartPreparation ' +
  'flowChartManualInput flowChartManualOperation flowChartConnector flowChartPunchedCard flowChartPunchedTape ' +
  'flowChartSummingJunction flowChartOr flowChartCollate flowChartSort flowChartExtract flowChartMerge . ' +
  'flowChartOnlineStorage flowChartMagneticTape flowChartMagneticDisk flowChartMagneticDrum flowChartDisplay ' +
  'flowChartDelay'

/**
 * The place in the list is the number: rect is 1, rightArrow 13, and the point after it keeps 14
 * free so that homePlate gets 15. A name added or dropped in the middle would shift all that
 * follow, and a missing space where two strings join would fuse two names.
 */
const BY_NUMBER = new Map(NAMES.split(' ').map((name, number) => [number, name]))
/**
 * The list ends with flowChartDelay at 135. These numbers start at 176, so in the list they would
 * need forty points before them.
 */
const LATER = new Map([
  [176, 'flowChartAlternateProcess'],
  [177, 'flowChartOffpageConnector'],
  [182, 'leftRightUpArrow'],
  [183, 'sun'],
  [184, 'moon'],
  [185, 'bracketPair'],
  [186, 'bracePair'],
  [187, 'star4'],
  [188, 'doubleWave'],
])

/**
 * The points drop out because they hold no letter. The name "path" is left out too, although
 * presetName(0) returns it: the two functions differ there.
 */
const ALL = new Set(
  [...BY_NUMBER.values(), ...LATER.values()].filter(name => /\w/.test(name) && name !== 'path'),
)

/**
 * Compares the exact spelling, upper and lower case included.
 */
export const isPresetName = (name: string): boolean => ALL.has(name)

/** Undefined for numbers without a name. */
export function presetName(number: number): string | undefined {
  // The two maps share no number, so the order of the lookups decides nothing.
  const name = LATER.get(number) ?? BY_NUMBER.get(number)
  // 14 finds a point and 150 finds nothing; both give undefined.
  return name && name !== '.' ? name : undefined
}
