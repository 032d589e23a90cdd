// Copies the five free font families into public/fonts/ and declares them, also under the names of the common
// office fonts that they match in width: a document then breaks its lines and pages alike on every device.
// Each face looks first for the font that is installed under its name.
import { copyFileSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'

type Subset = 'latin' | 'latin-ext' | 'cyrillic' | 'cyrillic-ext'

interface Face {
  weight: 400 | 700
  style: 'normal' | 'italic'
}

interface OfficeFont {
  name: string
  family: Family
  /** The installed font where it has another name, and the PostScript names of its four faces. */
  local?: string
  postScript?: readonly string[]
}

const families = ['carlito', 'caladea', 'arimo', 'tinos', 'cousine'] as const
type Family = (typeof families)[number]

const faces: readonly Face[] = [
  { weight: 400, style: 'normal' },
  { weight: 700, style: 'normal' },
  { weight: 400, style: 'italic' },
  { weight: 700, style: 'italic' },
]
const faceNames = ['', ' Bold', ' Italic', ' Bold Italic']

const arial = ['ArialMT', 'Arial-BoldMT', 'Arial-ItalicMT', 'Arial-BoldItalicMT']
const times = ['', '-Bold', '-Italic', '-BoldItalic'].map(face => `TimesNewRomanPS${face}MT`)
const courier = ['', '-Bold', '-Italic', '-BoldItalic'].map(face => `CourierNewPS${face}MT`)
const officeFonts: readonly OfficeFont[] = [
  { name: 'Calibri', family: 'carlito', postScript: plainNames('Calibri') },
  { name: 'Cambria', family: 'caladea', postScript: plainNames('Cambria') },
  { name: 'Arial', family: 'arimo', postScript: arial },
  { name: 'Arial Cyr', family: 'arimo', local: 'Arial', postScript: arial },
  {
    name: 'Helvetica',
    family: 'arimo',
    postScript: ['Helvetica', 'Helvetica-Bold', 'Helvetica-Oblique', 'Helvetica-BoldOblique'],
  },
  { name: 'Times New Roman', family: 'tinos', postScript: times },
  { name: 'Times New Roman Cyr', family: 'tinos', local: 'Times New Roman', postScript: times },
  { name: 'Courier New', family: 'cousine', postScript: courier },
  { name: 'Courier New Cyr', family: 'cousine', local: 'Courier New', postScript: courier },
]

export function make({ root, publicFolder }: { root: string; publicFolder: string }): void {
  const packageFolder = (family: Family) => join(root, 'node_modules/@fontsource', family)
  const target = join(publicFolder, 'fonts')
  mkdirSync(target, { recursive: true })

  const ranges = Object.fromEntries(
    families.map(family => [family, readRanges(join(packageFolder(family), 'unicode.json'))]),
  ) as Record<Family, [Subset, string][]>
  for (const family of families) {
    for (const [subset] of ranges[family])
      for (const face of faces) {
        const name = fileName(family, subset, face)
        copyFileSync(join(packageFolder(family), 'files', name), join(target, name))
      }
    copyFileSync(join(packageFolder(family), 'LICENSE'), join(target, `${family}-LICENSE.txt`))
  }

  // Caladea has no Cyrillic, no turned comma (the sign of oʻ and gʻ) and no tutuq. Tinos lends them, so that
  // they are as wide on every device as the rest.
  const lent: [Subset, string][] = [
    ['latin', 'U+02BB-02BC'],
    ...ranges.tinos.filter(([subset]) => subset.startsWith('cyrillic')),
  ]
  const free = families.map(family => ({ name: capitalised(family), family }))
  const rules = [...free, ...officeFonts].flatMap(font => rulesOf(font, ranges[font.family], lent))
  writeFileSync(join(target, 'fonts.css'), rules.join('\n'))
}

/** The subsets that Uzbek, Russian and English need, in the order of the package. */
function readRanges(path: string): [Subset, string][] {
  const wanted: readonly string[] = ['latin', 'latin-ext', 'cyrillic', 'cyrillic-ext'] satisfies Subset[]
  const all = JSON.parse(readFileSync(path, 'utf8')) as Record<Subset, string>
  return (Object.entries(all) as [Subset, string][]).filter(([subset]) => wanted.includes(subset))
}

function rulesOf(
  font: OfficeFont,
  ranges: readonly [Subset, string][],
  lentByTinos: readonly [Subset, string][],
): string[] {
  return faces.flatMap((face, index) => {
    const names = font.postScript
      ? [`${font.local ?? font.name}${faceNames[index]}`, font.postScript[index] ?? '']
      : []
    const installed = [...new Set(names)].map(name => `local('${name}'),`).join('')
    const rule = (file: string, range: string) =>
      `@font-face{font-family:'${font.name}';font-style:${face.style};font-weight:${face.weight};font-display:swap;` +
      `src:${installed}url(${file}) format('woff2');unicode-range:${range}}`
    const rules = ranges.map(([subset, range]) => rule(fileName(font.family, subset, face), range))
    const lent = font.family === 'caladea' ? lentByTinos : []
    return [...rules, ...lent.map(([subset, range]) => rule(fileName('tinos', subset, face), range))]
  })
}

const fileName = (family: Family, subset: Subset, { weight, style }: Face): string =>
  `${family}-${subset}-${weight}-${style}.woff2`

const capitalised = (name: string): string => name.charAt(0).toUpperCase() + name.slice(1)

function plainNames(name: string): string[] {
  return [name, `${name}-Bold`, `${name}-Italic`, `${name}-BoldItalic`]
}
