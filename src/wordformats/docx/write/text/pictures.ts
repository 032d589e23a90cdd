// Pictures. Their bytes are read before the page is walked, for that takes time and the walk must not wait;
// each is stored once, however often it is shown.
import { type PictureSize, pictureSize } from '../../../../office/pictures/pictures'
import { type StoredPicture, storedPicture, UNKNOWN_SIZE } from '../../../../office/pictures/stored-pictures'
import { EMU_PER_PX } from '../../../../office/units'
import { xmlText } from '../../../../office/xml-text'
import { shapeIn } from '../../../../richtext/model/picture-shape'
import { type DrawingPlace, drawingXml, pictureGraphic } from '../../drawing-markup'
import { keptDrawing } from '../source/own-drawings'
import { type Draft, MAIN_PART, px, relate, type Story } from '../story'

export interface Picture extends PictureSize {
  /** Its name in the file. */
  readonly name: string
  readonly data: Uint8Array
}

/** Pictures by their address; undefined for one that can't be had. */
export type Pictures = Map<string, Picture | undefined>

/** Fails when the picture can't be had or shown. `number` tells it from the others of the file. */
export const readPicture = async (address: string, number: number): Promise<Picture> =>
  named(await storedPicture(address), number)

const named = ({ data, ending }: StoredPicture, number: number): Picture => ({
  name: `image${number}.${ending}`,
  data,
  ...(pictureSize(data) ?? UNKNOWN_SIZE),
})

/** A document is saved again and again, mostly with the same pictures. */
const decoded = new WeakMap<Element, { address: string; picture: StoredPicture }>()
/** So many bytes of a document are kept from one save to the next. */
const MOST_HELD = 1 << 24

/** Reads the pictures of a page as `readPicture` does, and those that it shows only once. */
export function pictureReader(page: Element): typeof readPicture {
  const places = new Map(Array.from(page.querySelectorAll('img'), image => [addressOf(image), image]))
  let room = MOST_HELD
  return async (address, number) => {
    const place = places.get(address)
    const before = place && decoded.get(place)
    const picture = before?.address === address ? before.picture : await storedPicture(address)
    room -= picture.data.length
    if (place && room >= 0) decoded.set(place, { address, picture })
    else if (place) decoded.delete(place)
    return named(picture, number)
  }
}

export const addressOf = (image: Element): string => image.getAttribute('src') ?? ''

/** The drawing that shows a picture; nothing when it can't be had. */
export function drawing(story: Story, image: HTMLImageElement): string {
  const { draft } = story
  const picture = draft.pictures.get(addressOf(image))
  if (!picture) return ''
  const id = draft.newId()
  const crop = cropOf(image)
  const [width = 0, height = 0] = shownSize(draft, image, picture, crop).map(
    side => Math.round(side) * EMU_PER_PX,
  )
  const size = [width / EMU_PER_PX, height / EMU_PER_PX] as const
  const known = keptDrawing(story, image, size)
  if (known?.xml !== undefined) return known.xml
  const { kept } = image.dataset
  const original = kept && story.part === MAIN_PART && draft.keepDrawing(story, kept, size)
  if (original) return original
  const alt = image.alt ? ` descr="${xmlText(image.alt)}"` : ''
  const content = known?.graphic
    ? known.graphic
    : `<wp:docPr id="${id}" name="Rasm ${id}"${alt}/>` +
      (chartXml(story, image) ?? pictureXml(story, picture, { id, width, height, crop, turn: turnOf(image) }))
  return drawingXml({ id, width, height, place: anchorOf(story, image) }, content)
}

/** Where a picture stands that isn't a part of its line. */
function anchorOf({ part, root, draft }: Story, image: HTMLImageElement): DrawingPlace | undefined {
  const { classList, style } = image
  const position = (axis: 'H' | 'V', from: string, place: string) =>
    `<wp:position${axis} relativeFrom="${from}">${place}</wp:position${axis}>`
  const offset = (length: string) => `<wp:posOffset>${Math.round(px(length) * EMU_PER_PX)}</wp:posOffset>`
  if (classList.contains('apart')) {
    const isInText = part === MAIN_PART
    const left = isInText ? `${leftInColumn(image, root, draft.scale)}px` : style.marginLeft
    return {
      position:
        position('H', isInText ? 'column' : 'page', offset(left)) +
        position('V', isInText ? 'paragraph' : 'page', offset(style.marginTop)),
      wrap: '<wp:wrapNone/>',
      isBehind: !isInText || classList.contains('behind'),
    }
  }
  const { float } = style
  if (float !== 'left' && float !== 'right') return undefined
  return {
    position:
      position('H', 'column', `<wp:align>${float}</wp:align>`) + position('V', 'paragraph', offset('0')),
    wrap: '<wp:wrapSquare wrapText="bothSides"/>',
  }
}

/** How far a picture stands from the left edge of the text on the page or in its cell. */
function leftInColumn(image: Element, root: Element, scale: number): number {
  const column = image.closest('td, th') ?? root
  const distance = image.getBoundingClientRect().left - column.getBoundingClientRect().left
  return distance / scale - px(getComputedStyle(column).paddingLeft)
}

/** How far a picture is turned clockwise, in degrees. */
const turnOf = ({ style }: HTMLElement): number =>
  Number(/^rotate\((-?[\d.]+)deg\)$/.exec(style.transform)?.[1]) || 0

/** The chart that a drawing shows, as long as the file is known from which it came. */
function chartXml(story: Story, { dataset }: HTMLElement): string | undefined {
  const part = dataset['chart'] && story.draft.keepChart(dataset['chart'])
  if (!part) return undefined
  const type = 'http://schemas.openxmlformats.org/drawingml/2006/chart'
  return (
    `<wp:cNvGraphicFramePr/><a:graphic><a:graphicData uri="${type}">` +
    `<c:chart xmlns:c="${type}" r:id="${relate(story, 'chart', part)}"/></a:graphicData></a:graphic>`
  )
}

function pictureXml(
  story: Story,
  { name, data }: Picture,
  frame: Pick<Parameters<typeof pictureGraphic>[0], 'id' | 'width' | 'height' | 'crop' | 'turn'>,
): string {
  const { file } = story.draft
  const part = `word/media/${name}`
  if (!file.has(part)) file.add(part, data)
  return pictureGraphic({ ...frame, name, relation: relate(story, 'image', part) })
}

/** Percentages cut away at the left, top, right and bottom; nothing for a whole picture. */
export function cropOf({ dataset }: HTMLElement): number[] {
  const crop = (dataset['crop'] ?? '').split(',').map(Number)
  return crop.length === 4 && crop.every(percent => percent >= 0) && crop.some(percent => percent > 0)
    ? crop
    : []
}

/** The size of a picture as its markup says it, held within the column, the page and the cell around it. */
function shownSize(
  { column, textHeight, scale }: Draft,
  image: HTMLImageElement,
  picture: Picture,
  [left = 0, top = 0, right = 0, bottom = 0]: readonly number[],
): [width: number, height: number] {
  const { style } = image
  const inPx = (length: string): number => (length.endsWith('px') ? px(length) : 0)
  const part = style.width.endsWith('%') ? px(style.width) / 100 : 0
  // A browser that shows the picture knows also how it is turned.
  const { naturalWidth, naturalHeight } = image
  const own = naturalWidth && naturalHeight ? { width: naturalWidth, height: naturalHeight } : picture
  const width = inPx(style.width) || part * column || px(image.getAttribute('width') ?? '') || own.width
  const shape = shapeIn(style)
  const proportion = shape
    ? 1 / Number(shape)
    : (own.height * (100 - top - bottom)) / (own.width * (100 - left - right))
  const height = width * (Number.isFinite(proportion) ? proportion : 1)
  // The page draws a picture smaller where it doesn't fit.
  const box = image.getBoundingClientRect()
  const isOnItsSide = Math.abs(turnOf(image)) % 180 === 90
  const drawn = (isOnItsSide ? box.height : box.width) / scale || width
  const fit = Math.min(1, column / width, drawn / width, textHeight / height)
  return [Math.max(1, width * fit), Math.max(1, height * fit)]
}
