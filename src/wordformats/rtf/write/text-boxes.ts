// Text boxes. The page has them below a paragraph, and so they stand in the file: shapes that hang on it, with no text beside them.
import { type Draft, type Flow, joinBlocks } from './draft'

const PARAGRAPHS = 'p,h1,h2,h3,h4,h5,h6,blockquote,ul,ol,.txbx'

/** A box that has a paragraph above it to hang on. */
export const hangsOnParagraph = ({ page }: Pick<Draft, 'page'>, box: Element): boolean => {
  let above = box.previousElementSibling
  while (above?.matches('.txbx')) above = above.previousElementSibling
  return box.parentElement === page && above?.matches(PARAGRAPHS) === true
}

/** Neither line nor ground, and the room around the text that the page has there. */
const LOOK = Object.entries({
  shapeType: 202,
  dxTextLeft: 76200,
  dyTextTop: 50800,
  dxTextRight: 76200,
  dyTextBottom: 50800,
  fFilled: 0,
  fLine: 0,
})
  .map(([name, value]) => `{\\sp{\\sn ${name}}{\\sv ${value}}}`)
  .join('')

export function addTextBox({ draft, out }: Flow, box: HTMLElement): boolean {
  const last = out.at(-1)
  const above = box.previousElementSibling
  if (!last?.isParagraph || !above || !hangsOnParagraph(draft, box)) return false
  const inner: Flow = { draft, out: [], depth: 0 }
  draft.walk(inner, box)
  const [own, page, anchor] = [box, draft.page, above].map(element => element.getBoundingClientRect())
  if (!own || !page || !anchor) return false
  const twips = (px: number) => Math.round((px * 15) / draft.scale)
  const left =
    own.left - page.left - Number.parseFloat(getComputedStyle(draft.page).paddingLeft) * draft.scale
  const top = own.top - anchor.top
  const place = `\\shpleft${twips(left)}\\shptop${twips(top)}\\shpright${twips(left + own.width)}\\shpbottom${twips(top + own.height)}`
  out[out.length - 1] = {
    ...last,
    rtf:
      `${last.rtf}{\\shp{\\*\\shpinst${place}\\shpbxcolumn\\shpbypara\\shpwr1${LOOK}` +
      `{\\shptxt ${joinBlocks(inner.out)}}}}`,
  }
  return true
}
