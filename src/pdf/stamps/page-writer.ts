// Writes single lines upon pages, as they are seen: upright on turned pages, from the corner of what is cropped. A line is
// text that can be selected and searched; letters that the suite's font lacks make it a picture.
import { textStore } from '../fonts/embed-text'
import { type PDFDocument, type PDFPage, type PDFRef, pdfWriter } from '../lib/writer'
import { channels, number } from '../marks/writing/appearance'
import { addContent } from '../tools/page-content'
import { addTurn, type PageShape, seenSize, toPage } from '../view/geometry'

export interface Ink {
  /** "#rrggbb" */
  color: string
  /** From 0 to 1. */
  opacity?: number
}

export interface Line {
  /** For letters of the size 1. */
  width: number
  ref: PDFRef
}

export interface Place {
  /** Where the line begins, in points from the upper left corner of the page as it is seen. */
  x: number
  y: number
  size: number
  /** In degrees, against the clock. */
  angle?: number
}

export interface PageWriter {
  /** The page as it is seen. */
  sizeOf(page: PDFPage): { width: number; height: number }
  line(text: string): Promise<Line>
  put(page: PDFPage, line: Line, place: Place): void
  /** Once all is written. */
  finish(): void
}

/** How far letters of the size 1 may reach below and above their line. */
const [BELOW, ABOVE] = [0.4, 1.2]
/** The size of letters in pictures. */
const FINE = 160

export async function pageWriter(document: PDFDocument, { color, opacity = 1 }: Ink): Promise<PageWriter> {
  const writer = await pdfWriter()
  const { PDFName, PDFNumber } = writer
  const { context } = document
  const texts = await textStore(document)
  const lines = new Map<string, Line>()
  const paint = channels(color).join(' ')

  function shapeOf(page: PDFPage): PageShape {
    const { x, y, width, height } = page.getCropBox()
    const unit = page.node.lookup(PDFName.of('UserUnit'))
    return {
      box: [x, y, x + width, y + height],
      turn: addTurn(page.getRotation().angle, 0),
      unit: unit instanceof PDFNumber ? unit.asNumber() : 1,
    }
  }

  async function picture(text: string): Promise<Line & { content: string; resources: object }> {
    const font = `${FINE}px Arial, sans-serif`
    const canvas = new OffscreenCanvas(1, 1)
    const context2d = canvas.getContext('2d')
    if (!context2d) throw new Error('No pictures can be drawn')
    context2d.font = font
    const width = Math.ceil(context2d.measureText(text).width) + 2
    Object.assign(canvas, { width, height: FINE * (ABOVE + BELOW) })
    Object.assign(context2d, { font, fillStyle: color })
    context2d.fillText(text, 1, FINE * ABOVE)
    const image = await document.embedPng(await (await canvas.convertToBlob()).arrayBuffer())
    const scaled = width / FINE
    return {
      width: scaled,
      ref: image.ref,
      content: `q ${number(scaled)} 0 0 ${ABOVE + BELOW} 0 ${-BELOW} cm /Picture Do Q`,
      resources: { XObject: { Picture: image.ref } },
    }
  }

  async function line(text: string): Promise<Line> {
    const known = lines.get(text)
    if (known) return known
    const written = await texts.line(text, 1)
    const drawn = written
      ? {
          width: written.width,
          content: `BT ${paint} rg ${written.operators} ET`,
          resources: { Font: { ...written.fonts } },
        }
      : await picture(text)
    const stream = context.flateStream(`/Ink gs ${drawn.content}`, {
      Type: 'XObject',
      Subtype: 'Form',
      BBox: [0, -BELOW, drawn.width, ABOVE],
      Resources: { ...drawn.resources, ExtGState: { Ink: { ca: opacity } } },
    } as Parameters<typeof context.flateStream>[1])
    const made = { width: drawn.width, ref: context.register(stream) }
    lines.set(text, made)
    return made
  }

  return {
    sizeOf: page => seenSize(shapeOf(page), 1),
    line,
    put(page, { ref }, { x, y, size, angle = 0 }) {
      const shape = shapeOf(page)
      const turn = ((shape.turn + angle) * Math.PI) / 180
      const [cos, sin] = [Math.cos(turn), Math.sin(turn)].map(part => (part * size) / shape.unit) as [
        number,
        number,
      ]
      const matrix = [cos, sin, -sin, cos, ...toPage(shape, x, y, 1)].map(number).join(' ')
      addContent(writer, context, page.node, `q ${matrix} cm ${page.node.newXObject('KvLine', ref)} Do Q`)
    },
    finish: texts.finish,
  }
}
