// How a picture of a file stands on the page, as far as the file says it, too. The picture remembers how it was at first: what
// is still so goes back in the words of the file.

export interface PictureState {
  readonly size: string
  readonly place: string
  readonly cut: string
  readonly turn: string
}

/** Without spaces, as attributes keep it. `align` is where the text of its paragraph stands. */
export function stateOf({ style, classList, dataset }: HTMLElement, align = ''): PictureState {
  const place = classList.contains('apart')
    ? [style.marginLeft, style.marginTop, classList.contains('behind') ? 'behind' : 'apart'].join(':')
    : style.float || align || 'line'
  return {
    size: style.width || '-',
    place,
    cut: dataset['crop'] || '-',
    turn: style.transform.replace(/\s/g, '') || '-',
  }
}

/** What a picture bears in "data-own". */
export interface OwnPicture extends PictureState {
  readonly name: string
  /** Its place among the pictures of its drawing, and how many these are. */
  readonly index: number
  readonly count: number
}

export const nameOf = ({ name, index, count, size, place, cut, turn }: OwnPicture): string =>
  [name, `${index}/${count}`, size, place, cut, turn].join(' ')

export function ownPicture(said: string | undefined): OwnPicture | undefined {
  const [name, part, size = '', place = '', cut = '', turn = ''] = said?.split(' ') ?? []
  const [index = 1, count = 1] = part?.split('/').map(Number) ?? []
  return name && part ? { name, index, count, size, place, cut, turn } : undefined
}
