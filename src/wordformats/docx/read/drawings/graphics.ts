// Drawings without a picture of their own: charts, diagrams, shapes and embedded objects are drawn, or stand as a box with their
// name.
import { chartSvg } from '../../../../charts/chart-svg'
import { inlineChart, readChart } from '../../../../charts/files/read-chart'
import { attr, deep, find, kid } from '../../../../office/xml'
import { _t } from '../../../../shell/texts/translate'
import { signOfChart } from '../../chart-signs'
import { signOfDrawing } from '../../kept-drawings'
import type { Story } from '../story'
import { diagramSvg, namedBox } from './diagrams'
import { graphicOf, type PictureLook } from './image'
import { altOf, drawingLook, floatOf, sizeOf, vmlLook } from './looks'
import { drawnShapes, isOldShape, oldShape } from './shapes'

/** What is drawn for it. */
export const graphicOfDrawing = (story: Story, drawing: Element): HTMLImageElement | undefined =>
  drawnChart(story, drawing) ??
  drawnDiagram(story, drawing) ??
  shapesOf(story, drawing) ??
  nameOfGraphic(story, drawing) ??
  unseenDrawing(story, drawing)

/** Nobody sees it, and it goes back all the same. */
export const BESIDE_PAPER: PictureLook = { width: 1, height: 1, place: [0, 0], behind: true }

/** A box without text, lines and ground waits for something. What only newer programs can show has a plain form instead. */
const unseenDrawing = (story: Story, drawing: Element): HTMLImageElement | undefined =>
  deep(drawing, 'w:txbxContent').length > 0
    ? graphicOf(story, '<svg xmlns="http://www.w3.org/2000/svg" width="1" height="1"/>', BESIDE_PAPER)
    : undefined

/** Lines and boxes without text. */
function shapesOf(story: Story, drawing: Element): HTMLImageElement | undefined {
  const old = shown(drawing, '*').find(isOldShape)
  const look = find(drawing, 'wp:extent')
    ? drawingLook(story, drawing)
    : old && !find(drawing, 'v:imagedata')
      ? vmlLook(story, old)
      : undefined
  const { width = 0, height = 0 } = look ?? {}
  const shapes = old ? oldShape(old, width, height) : drawnShapes(drawing, story.docx.theme, width, height)
  return shapes && look && graphicOf(story, shapes.svg, { ...look, ...shapes, isShape: true })
}

/** The size of a chart whose file gives none, in px. */
const USUAL_CHART = { width: 576, height: 336 }

/** A chart as it would be drawn; nothing for kinds that aren't known. */
function drawnChart(story: Story, drawing: Element): HTMLImageElement | undefined {
  const { docx, relationships } = story
  const part = relationships.get(attr(find(drawing, 'c:chart'), 'r:id') ?? '')?.target
  const bytes = part ? docx.office.bytes(part) : undefined
  const chart = part && readChart(docx.office.xml(part), docx.theme)
  if (!bytes || !chart) return undefined
  const extent = sizeOf(drawing)
  const { width = USUAL_CHART.width, height = USUAL_CHART.height } = extent
  const svg = chartSvg(inlineChart(chart), width, height, { ground: chart.ground ?? '#ffffff' })
  const look = { width, height, float: floatOf(drawing), alt: altOf(drawing) }
  return graphicOf(story, svg, look, { chart: signOfChart(bytes) })
}

function drawnDiagram(story: Story, drawing: Element): HTMLImageElement | undefined {
  if (!find(drawing, 'dgm:relIds')) return undefined
  const { width = USUAL_CHART.width, height = USUAL_CHART.height } = sizeOf(drawing)
  const svg = diagramSvg(story, drawing, width, height)
  const look = { width, height, float: floatOf(drawing), alt: altOf(drawing) }
  const kept = signOfDrawing(story.docx.office, story.relationships, drawing)
  return svg ? graphicOf(story, svg, look, { kept }) : undefined
}

/** An embedded object is shown by its picture; by its name where that can't be drawn. */
export function keptObject(story: Story, object: Element, drawn: HTMLImageElement[]): HTMLImageElement[] {
  const kept = signOfDrawing(story.docx.office, story.relationships, object)
  if (kept && drawn.length === 0) {
    const look = vmlLook(story, find(object, 'v:imagedata')?.parentElement ?? object)
    const { width = USUAL_OBJECT.width, height = USUAL_OBJECT.height } = look ?? {}
    const name = deep(object, '*').find(({ localName }) => localName === 'OLEObject')
    const box = graphicOf(story, namedBox(attr(name, 'ProgID') ?? '', width, height), { width, height })
    if (box) drawn.push(box)
  }
  if (kept) drawn[0]?.setAttribute('data-kept', kept)
  return drawn
}

/** In px, where the file says nothing. */
const USUAL_OBJECT = { width: 200, height: 60 }

/** What can't be drawn: a box with its name stands in its place, and it goes back to the file as it was. */
function nameOfGraphic(story: Story, drawing: Element): HTMLImageElement | undefined {
  const { docx, relationships } = story
  const old = find(drawing, 'v:imagedata')
  if (!old && !find(drawing, 'a:graphicData')) return undefined
  const look = old ? vmlLook(story, old.parentElement ?? old) : drawingLook(story, drawing)
  const { width = USUAL_OBJECT.width, height = USUAL_OBJECT.height } = look ?? {}
  const uri = attr(find(drawing, 'a:graphicData'), 'uri') ?? ''
  const kind = /chart/.test(uri) ? _t('Diagramma') : /diagram/.test(uri) ? _t('Sxema') : _t('Rasm')
  const part = relationships.get(attr(find(drawing, 'c:chart'), 'r:id') ?? '')
  const title = deep(find(part && docx.office.xml(part.target), 'c:title'), 'a:t')
  const name = title.map(({ textContent }) => textContent).join('') || look?.alt
  return (
    look &&
    graphicOf(story, namedBox(name ? `${kind}: ${name}` : kind, width, height), { ...look, width, height })
  )
}

/** Elements of the drawing itself: not those of a text box in it, nor what only repeats them for old programs. */
export function shown(drawing: Element, name: string): Element[] {
  return deep(drawing, name).filter(element => {
    for (let around = element.parentElement; around && around !== drawing; around = around.parentElement)
      if (around.nodeName === 'w:txbxContent' || (around.nodeName === 'mc:Fallback' && hasChoice(around)))
        return false
    return true
  })
}

const hasChoice = ({ parentElement }: Element): boolean => kid(parentElement, 'mc:Choice') !== undefined
