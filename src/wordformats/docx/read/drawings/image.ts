// The element of the page that shows a drawing: its size, its place beside the text, what is cut away and how it is turned.
import { pictureAddress } from '../../../../office/pictures/shown-pictures'
import { px, short } from '../css'
import { type Docx, make, type Story } from '../story'

export interface PictureLook {
  /** In px. */
  width?: number
  height?: number
  /** Percentages cut away at the left, top, right and bottom. */
  crop?: readonly number[]
  float?: 'left' | 'right'
  /** It stands on lines of its own, at this side of the text. */
  line?: 'left' | 'center' | 'right' | undefined
  /** That line is below the paragraph to which the picture belongs. */
  below?: boolean
  /** It stands in one line with the picture before it. */
  beside?: boolean
  /**
   * Where it stands apart from all text, in px from the left and from the top: on the paper when it belongs to a header,
   * else in the column, below the top of its paragraph.
   */
  place?: readonly [left: number, top: number]
  /** Its place counts from the top of the page's text. */
  fromPage?: boolean
  /** A shape never stands in the line: the text would make room for it. */
  isShape?: boolean
  behind?: boolean
  /** In degrees, clockwise. */
  turn?: number
  /** What it shows, told for those who don't see it. */
  alt?: string
}

export function picture(
  { docx, relationships }: Story,
  id: string | undefined,
  look: PictureLook | undefined,
): HTMLImageElement | undefined {
  const relationship = look && relationships.get(id ?? '')
  const address = relationship && !relationship.external && addressOf(docx, relationship.target)
  return address ? imageOf(docx, address, look) : undefined
}

export function graphicOf(
  { docx }: Story,
  svg: string,
  look: PictureLook,
  data?: Readonly<Record<string, string | undefined>>,
): HTMLImageElement | undefined {
  const address = pictureAddress(new TextEncoder().encode(svg))
  return address ? imageOf(docx, address, look, data) : undefined
}

function imageOf(
  docx: Docx,
  address: string,
  {
    width,
    height,
    crop,
    float,
    line,
    below,
    beside,
    place,
    fromPage,
    isShape,
    behind,
    turn,
    alt,
  }: PictureLook,
  data: Readonly<Record<string, string | undefined>> = {},
): HTMLImageElement {
  const style: string[] = []
  if (width) style.push(`width:${px(width)}`)
  if (width && height) style.push(`height:${px(height)}`)
  if (float) style.push(`float:${float}`, `margin:${FLOAT_MARGINS[float]}`)
  if (place) style.push(`margin-left:${px(place[0])}`, `margin-top:${px(place[1])}`)
  else if (turn) style.push(...turnedCss(turn, float ? 0 : width, height))
  if (crop) {
    const [left = 0, top = 0, right = 0, bottom = 0] = crop
    style.push(
      `object-view-box:inset(${[top, right, bottom, left].map(part => `${short(part)}%`).join(' ')})`,
    )
  }
  const image = make(docx, 'img', {
    class: place ? (behind ? ['apart', 'behind'] : 'apart') : [],
    style,
    data: {
      crop: crop?.map(short).join(','),
      line: line && [line, below && 'below', beside && 'beside'].filter(Boolean).join(' '),
      page: fromPage ? (isShape ? 'shape' : '') : undefined,
      ...data,
    },
  })
  image.setAttribute('src', address)
  if (alt) image.setAttribute('alt', alt)
  return image
}

const FLOAT_MARGINS = { left: '2pt 9pt 4pt 0', right: '2pt 0 4pt 9pt' }

/** A picture that lies on its side needs as much room across as it is high. */
function turnedCss(turn: number, width = 0, height = 0): string[] {
  const css = [`transform:rotate(${turn}deg)`]
  const room = (height - width) / 2
  if (turn % 180 === 90 && width && height)
    css.push(
      `margin-top:${px(-room)}`,
      `margin-bottom:${px(-room)}`,
      `margin-left:${px(room)}`,
      `margin-right:${px(room)}`,
    )
  return css
}

/** Letterheads repeat one picture many times: each part is encoded once. */
function addressOf({ office, pictures }: Docx, part: string): string | undefined {
  if (!pictures.has(part)) {
    const bytes = office.bytes(part)
    pictures.set(part, bytes && pictureAddress(bytes))
  }
  return pictures.get(part)
}
