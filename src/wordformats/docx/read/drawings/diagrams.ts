// Diagrams. Beside their tree of texts most files keep a drawing of plain shapes, from which a picture is made.
import { colorIn } from '../../../../office/colors/drawing-colors'
import { EMU_PER_PX } from '../../../../office/units'
import { attr, deep, find, kid, num } from '../../../../office/xml'
import { xmlText } from '../../../../office/xml-text'
import { contentPart } from '../../kept-drawings'
import type { Story } from '../story'

interface Box {
  readonly x: number
  readonly y: number
  readonly width: number
  readonly height: number
}

/** The diagram as SVG; without a drawing its texts stand below each other. Undefined for one without text and shapes. */
export function diagramSvg(
  story: Story,
  drawing: Element,
  width: number,
  height: number,
): string | undefined {
  const { docx, relationships } = story
  const part = contentPart(relationships, drawing)
  const data = part === undefined ? undefined : docx.office.xml(part)
  const named = relationships.get(find(data, 'p:dataModelExt')?.getAttribute('relId') ?? '')?.target
  const shapes = deep(docx.office.xml(named ?? part?.replace(/data(\d*\.xml)$/, 'drawing$1') ?? ''), 'p:sp')
  const content =
    shapes.length > 0
      ? shapes.map(shape => shapeSvg(story, shape)).join('')
      : textSvg(
          deep(data, 'dgm:pt').map(textOf).filter(Boolean),
          { x: 0, y: 0, width, height },
          14,
          '#000000',
        )
  return content && picture(content, width, height)
}

/** A frame with a name in it, for what can't be drawn. */
export const namedBox = (name: string, width: number, height: number): string =>
  picture(
    `<rect width="${width}" height="${height}" fill="#ffffff" stroke="#808080"/>` +
      textSvg([name], { x: 0, y: 0, width, height }, 13, '#404040'),
    width,
    height,
  )

const picture = (content: string, width: number, height: number): string =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${content}</svg>`

const textOf = (holder: Element): string =>
  deep(holder, 'a:t')
    .map(({ textContent }) => textContent)
    .join('')

function boxOf(frame: Element | undefined): Box {
  const side = (holder: string, name: string) => (num(kid(frame, holder), name) ?? 0) / EMU_PER_PX
  return {
    x: side('a:off', 'x'),
    y: side('a:off', 'y'),
    width: side('a:ext', 'cx'),
    height: side('a:ext', 'cy'),
  }
}

const USUAL_SIZE = 16

function shapeSvg({ docx }: Story, shape: Element): string {
  const look = kid(shape, 'p:spPr')
  const box = boxOf(kid(look, 'a:xfrm'))
  const color = (holder: Element | undefined) => colorIn(kid(holder, 'a:solidFill'), docx.theme)
  const style = kid(shape, 'p:style')
  const named = (name: string) => colorIn(kid(style, name), docx.theme)
  const fill = kid(look, 'a:noFill') ? 'none' : (color(look) ?? named('a:fillRef') ?? 'none')
  const line = color(kid(look, 'a:ln')) ?? 'none'
  const turn = (num(kid(look, 'a:xfrm'), 'rot') ?? 0) / 60_000
  const middle = `${box.x + box.width / 2} ${box.y + box.height / 2}`
  const corner = /round/i.test(attr(kid(look, 'a:prstGeom'), 'prst') ?? '')
    ? Math.min(box.width, box.height) / 8
    : 0
  const texts = deep(shape, 'a:p').map(textOf).filter(Boolean)
  const properties = find(kid(shape, 'p:txBody'), 'a:rPr')
  const size = (num(properties, 'sz') ?? 0) / 75 || USUAL_SIZE
  const place = kid(shape, 'p:txXfrm')
  return (
    `<rect x="${box.x}" y="${box.y}" width="${box.width}" height="${box.height}" rx="${corner}" ` +
    `fill="${fill}" stroke="${line}"${turn ? ` transform="rotate(${turn} ${middle})"` : ''}/>` +
    textSvg(texts, place ? boxOf(place) : box, size, color(properties) ?? named('a:fontRef') ?? '#000000')
  )
}

/** How wide a letter is on the average, and how high a line, as parts of the size. */
const LETTER = 0.52
const LINE = 1.2

/** Text in the middle of a box, in as many lines as it needs and as small as it must be. */
function textSvg(texts: readonly string[], box: Box, size: number, color: string): string {
  if (texts.length === 0) return ''
  const linesAt = (at: number) => texts.flatMap(text => wrapped(text, box.width / (at * LETTER)))
  let fitting = size
  while (fitting > 6 && linesAt(fitting).length * fitting * LINE > box.height) fitting--
  const lines = linesAt(fitting)
  const top = box.y + (box.height - lines.length * fitting * LINE) / 2
  return lines
    .map(
      (line, index) =>
        `<text x="${box.x + box.width / 2}" y="${top + (index + 0.8) * fitting * LINE}" text-anchor="middle" ` +
        `font-family="Arial, sans-serif" font-size="${fitting}" fill="${color}">${xmlText(line)}</text>`,
    )
    .join('')
}

function wrapped(text: string, letters: number): string[] {
  const lines: string[] = []
  for (const word of text.split(/\s+/)) {
    const last = lines.at(-1)
    if (last !== undefined && last.length + word.length < letters) lines[lines.length - 1] = `${last} ${word}`
    else lines.push(word)
  }
  return lines
}
