// Speaker notes: a page for each slide that has some, and the master that such pages need.
import { xmlText } from '../../../office/xml-text'
import { LANGUAGE, part, partType } from '../markup'
import { COLOR_MAP, EMPTY_PARAGRAPH, SAME_COLORS, themeXml } from './master'
import type { Draft } from './page'
import { ROOT_GROUP } from './shapes/tree'

/**
 * The place is glued straight behind the type attribute, so it must be empty or begin with a
 * space. Name and shape go in as they are, so they have to be valid XML already.
 */
const picture = (id: number, name: string, place: string, shape: string): string =>
  `<p:sp><p:nvSpPr><p:cNvPr id="${id}" name="${name}"/><p:cNvSpPr><a:spLocks noGrp="1" noRot="1" noChangeAspect="1"/></p:cNvSpPr><p:nvPr><p:ph type="sldImg"${place}/></p:nvPr></p:nvSpPr>${shape}</p:sp>`
const text = (id: number, name: string, place: string, shape: string): string =>
  `<p:sp><p:nvSpPr><p:cNvPr id="${id}" name="${name}"/><p:cNvSpPr><a:spLocks noGrp="1"/></p:cNvSpPr><p:nvPr><p:ph type="body"${place}/></p:nvPr></p:nvSpPr>${shape}</p:sp>`

/**
 * The notes master points to a theme part of its own, which is filled from the same deck theme.
 */
export function addNotesMaster({ file, theme, shared }: Draft): void {
  file.relate(shared.notesMaster, 'theme', shared.notesTheme)
  file.add(shared.notesTheme, themeXml(theme), 'application/vnd.openxmlformats-officedocument.theme+xml')
  // In EMU, with 914400 to the inch: both boxes start 0.75 inch from the left and are 6 inches
  // wide. The picture is 3086100 high, which is 9/16 of its width, and ends at 4229100, above the
  // text that starts at 4400550.
  const box = (y: number, height: number) =>
    `<a:xfrm><a:off x="685800" y="${y}"/><a:ext cx="5486400" cy="${height}"/></a:xfrm><a:prstGeom prst="rect"><a:avLst/></a:prstGeom><a:noFill/>`
  const frame = '<a:ln w="12700"><a:solidFill><a:prstClr val="black"/></a:solidFill></a:ln>'
  const body =
    '<a:bodyPr vert="horz" lIns="91440" tIns="45720" rIns="91440" bIns="45720" rtlCol="0"/><a:lstStyle/>'
  const content = [
    '<p:cSld><p:bg><p:bgRef idx="1001"><a:schemeClr val="bg1"/></p:bgRef></p:bg>',
    `<p:spTree>${ROOT_GROUP}`,
    picture(2, 'Slayd tasviri', ' idx="2"', `<p:spPr>${box(1_143_000, 3_086_100)}${frame}</p:spPr>`),
    text(
      3,
      'Eslatmalar',
      ' sz="quarter" idx="3"',
      `<p:spPr>${box(4_400_550, 3_600_450)}</p:spPr><p:txBody>${body}${EMPTY_PARAGRAPH}</p:txBody>`,
    ),
    `</p:spTree></p:cSld>${COLOR_MAP}<p:notesStyle>`,
    '<a:lvl1pPr marL="0" algn="l" defTabSz="914400" rtl="0" eaLnBrk="1" latinLnBrk="0" hangingPunct="1">',
    '<a:defRPr sz="1200" kern="1200"><a:solidFill><a:schemeClr val="tx1"/></a:solidFill>',
    '<a:latin typeface="+mn-lt"/><a:ea typeface="+mn-ea"/><a:cs typeface="+mn-cs"/></a:defRPr></a:lvl1pPr></p:notesStyle>',
  ]
  file.add(shared.notesMaster, part('p:notesMaster', content.join('')), partType('notesMaster'))
}

/** Each line of the notes is a paragraph. */
export function addNotes(
  { file, shared, nameOf }: Draft,
  slide: string,
  number: number,
  notes: string,
): void {
  // The name may come back changed when another part has it, so all that follows uses notesPart
  // and not the number.
  const notesPart = nameOf(`ppt/notesSlides/notesSlide${number}.xml`)
  // The links go both ways: the notes page names its master and its slide, and the slide names its
  // notes page. The master is only linked here; addNotesMaster writes it.
  file.relate(notesPart, 'notesMaster', shared.notesMaster)
  file.relate(notesPart, 'slide', slide)
  file.relate(slide, 'notesSlide', notesPart)
  // The empty p:spPr leaves place and size to the placeholders of the master.
  const content = [
    `<p:cSld><p:spTree>${ROOT_GROUP}${picture(2, 'Slayd tasviri 1', '', '<p:spPr/>')}`,
    text(
      3,
      'Eslatmalar 2',
      ' idx="1"',
      `<p:spPr/><p:txBody><a:bodyPr/><a:lstStyle/>${notesXml(notes)}</p:txBody>`,
    ),
    `</p:spTree></p:cSld>${SAME_COLORS}`,
  ]
  file.add(notesPart, part('p:notes', content.join('')), partType('notesSlide'))
}

/**
 * Lines with text and empty lines share these attributes. Windows breaks count once, so
 * "a\r\n\r\nb" gives three paragraphs, and the middle one holds just an end mark with this look.
 */
const LOOK = `lang="${LANGUAGE}" dirty="0"`

/** Each line is a paragraph. */
const notesXml = (notes: string): string =>
  notes
    .split(/\r\n?|\n/)
    .map(line => `<a:p>${line ? lineXml(line) : `<a:endParaRPr ${LOOK}/>`}</a:p>`)
    .join('')

/**
 * Expects a single line: breaks inside it would stay in the run and start no paragraph. Special
 * characters are escaped here, so callers pass raw text.
 */
export const lineXml = (line: string): string => `<a:r><a:rPr ${LOOK}/><a:t>${xmlText(line)}</a:t></a:r>`
