// What all slides share: the theme, the master with the theme's decorations and the deck's own elements, and a layout.

import { dims } from '../../../deck/size'
import { groundOf } from '../../../deck/themes/ground'
import type { DeckTheme, Decoration } from '../../../deck/themes/types'
import { liftedFrom } from '../../../office/colors/contrast'
import { XML_DECLARATION, xmlText } from '../../../office/xml-text'
import { element, LANGUAGE, MAIN, part, partType, rgb } from '../markup'
import { decorationName, masterName } from '../names'
import { type Draft, newPage } from './page'
import { groundXml, solidXml } from './shapes/fills'
import { placeXml, sizeXml } from './shapes/geometry'
import { ROOT_GROUP, treeXml } from './shapes/tree'

/**
 * The left side is the role a shape asks for, the right side the theme colour that answers, so
 * `bg1` draws with `lt1` and `tx1` with `dk1`. The accents and links map to themselves. The
 * right-hand names have to be among the roles that `schemeOf` gives.
 */
export const COLOR_MAP = `<p:clrMap bg1="lt1" tx1="dk1" bg2="lt2" tx2="dk2" ${[1, 2, 3, 4, 5, 6]
  .map(number => `accent${number}="accent${number}"`)
  .join(' ')} hlink="hlink" folHlink="folHlink"/>`

/**
 * Keeps the colour map of the master in force, where a part could bring its own.
 */
export const SAME_COLORS = '<p:clrMapOvr><a:masterClrMapping/></p:clrMapOvr>'

/**
 * A text body must hold at least one paragraph, even in a shape that says nothing.
 */
export const EMPTY_PARAGRAPH = `<a:p><a:endParaRPr lang="${LANGUAGE}"/></a:p>`

/**
 * Relates master, layout and theme to each other, then adds the three as parts. Master and layout
 * point at one another, and the id of the relation to the layout is needed again in the master's
 * own list of layouts.
 */
export function addMaster(draft: Draft): void {
  const { file, deck, theme, shared } = draft
  const layout = file.relate(shared.master, 'slideLayout', shared.layout)
  file.relate(shared.master, 'theme', shared.theme)
  file.relate(shared.layout, 'slideMaster', shared.master)
  file.add(shared.theme, themeXml(theme), 'application/vnd.openxmlformats-officedocument.theme+xml')

  const els = deck.master?.els ?? []
  // Decorations take the shape ids from 2 on and the deck's elements go on after them: three
  // decorations get 2, 3 and 4, and `treeXml` is handed 5. Both must count from the same length,
  // or ids would meet.
  const decorations = theme.deco.map((each, at) => decorationXml(each, at + 2, dims(deck)))
  const shapes = treeXml(newPage(draft, shared.master, 1), els, decorations.length + 2, el =>
    masterName(els.indexOf(el) + 1),
  )
  // Sizes are in hundredths of a point, so 4000 is 40 points.
  const size = (name: string, value: number) =>
    `<p:${name}><a:lvl1pPr><a:defRPr sz="${value}"/></a:lvl1pPr></p:${name}>`
  // The schema fixes this order: the slide data, the colour map, the list of layouts, the text
  // styles. In the tree the decorations stand before the deck's elements and are therefore drawn
  // behind them.
  const master = [
    `<p:cSld><p:bg><p:bgPr>${groundXml(theme.bg)}<a:effectLst/></p:bgPr></p:bg>`,
    `<p:spTree>${ROOT_GROUP}${decorations.join('')}${shapes}</p:spTree></p:cSld>${COLOR_MAP}`,
    `<p:sldLayoutIdLst><p:sldLayoutId id="${shared.id + 1}" r:id="${layout}"/></p:sldLayoutIdLst>`,
    `<p:txStyles>${size('titleStyle', 4000)}${size('bodyStyle', 2400)}${size('otherStyle', 1800)}</p:txStyles>`,
  ]
  file.add(shared.master, part('p:sldMaster', master.join('')), partType('slideMaster'))
  file.add(
    shared.layout,
    part(
      'p:sldLayout',
      `<p:cSld name="Boʻsh"><p:spTree>${ROOT_GROUP}</p:spTree></p:cSld>${SAME_COLORS}`,
      ' type="blank" preserve="1"',
    ),
    partType('slideLayout'),
  )
}

function decorationXml(
  { s, x, y, w, h, fill, a }: Decoration,
  id: number,
  [width, height]: [number, number],
): string {
  // A decoration is placed in shares of the slide: on one 1280 wide, an `x` of 0.5 becomes 640.
  const box = { x: x * width, y: y * height, w: w * width, h: h * height }
  return [
    `<p:sp><p:nvSpPr><p:cNvPr id="${id}" name="${decorationName(id - 1)}"/><p:cNvSpPr/><p:nvPr userDrawn="1"/></p:nvSpPr>`,
    `<p:spPr><a:xfrm>${placeXml(box)}${sizeXml(box)}</a:xfrm><a:prstGeom prst="${s}"><a:avLst/></a:prstGeom>`,
    `${solidXml(fill, a)}<a:ln><a:noFill/></a:ln></p:spPr>`,
    `<p:txBody><a:bodyPr/><a:lstStyle/>${EMPTY_PARAGRAPH}</p:txBody></p:sp>`,
  ].join('')
}

/** The colours of a theme by their roles in files. One that came with a file gives the file's own back. */
export function schemeOf(theme: DeckTheme): Readonly<Record<string, string>> {
  // `scheme` is spread last, so a role it names wins over the one set here, and without it the
  // defaults stay. An overwritten key keeps its place in the object, which keeps the order that
  // `themeXml` writes.
  const { colors, scheme } = theme
  return {
    dk1: '#1f2328',
    lt1: '#ffffff',
    dk2: colors.title,
    lt2: '#eef0f3',
    accent1: colors.accent,
    accent2: colors.accent2,
    accent3: '#0f766e',
    accent4: '#4338ca',

    accent5: '#be123c',
    accent6: '#65a30d',
    // As light as they are here where the ground is dark.
    hlink: liftedFrom(groundOf(theme), '#0563c1', 4.5),
    folHlink: liftedFrom(groundOf(theme), '#954f72', 4.5),
    ...scheme,
  }
}

export function themeXml(theme: DeckTheme): string {
  const { name, fonts } = theme
  // The entries are written in the order of the object's keys; the schema wants `dk1`, `lt1`,
  // `dk2`, `lt2`, the accents and then the links.
  const schemeXml = Object.entries(schemeOf(theme)).map(
    ([role, color]) => `<a:${role}>${rgb(color)}</a:${role}>`,
  )
  const font = (kind: string, face: string) =>
    `<a:${kind}><a:latin typeface="${xmlText(face)}"/><a:ea typeface=""/><a:cs typeface=""/></a:${kind}>`
  // `phClr` stands for the colour of whichever shape refers to the style. `change` becomes a child
  // of it: a tint or shade in thousandths of a percent, so 50000 is 50%.
  const fill = (change?: string) =>
    `<a:solidFill>${element('a:schemeClr', ' val="phClr"', change)}</a:solidFill>`
  // Widths are in EMU, 12,700 to a point: the three lines below are 0.5, 1 and 1.5 points wide.
  const line = (width: number) => `<a:ln w="${width}">${fill()}</a:ln>`
  const effect = '<a:effectStyle><a:effectLst/></a:effectStyle>'
  // Each style list in the format scheme needs at least three entries, hence three fills, lines,
  // effects and ground fills, even where the effects are all the same.
  return [
    `${XML_DECLARATION}<a:theme xmlns:a="${MAIN}" name="${xmlText(`Kelvara ${name}`)}"><a:themeElements>`,
    `<a:clrScheme name="Kelvara">${schemeXml.join('')}</a:clrScheme>`,
    `<a:fontScheme name="Kelvara">${font('majorFont', fonts.title)}${font('minorFont', fonts.body)}</a:fontScheme>`,
    `<a:fmtScheme name="Kelvara"><a:fillStyleLst>${fill()}${fill('<a:tint val="50000"/>')}${fill('<a:shade val="80000"/>')}</a:fillStyleLst>`,
    `<a:lnStyleLst>${[6350, 12_700, 19_050].map(line).join('')}</a:lnStyleLst>`,
    `<a:effectStyleLst>${effect.repeat(3)}</a:effectStyleLst>`,
    `<a:bgFillStyleLst>${fill()}${fill('<a:tint val="95000"/>')}${fill('<a:shade val="90000"/>')}</a:bgFillStyleLst></a:fmtScheme>`,
    '</a:themeElements><a:objectDefaults/><a:extraClrSchemeLst/></a:theme>',
  ].join('')
}
