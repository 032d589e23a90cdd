// Takes the paper away from a signature or a stamp that was photographed or scanned, and leaves the ink. A photo has
// shadows: what counts as paper is looked for around each place.

export interface Pixels {
  readonly data: Uint8ClampedArray
  readonly width: number
  readonly height: number
}

/** Of 255: lighter is paper, darker ink, between them the edge of a line. */
const PAPER = 225
const INK = 190
/** So many places along the longer side have a paper of their own. */
const PLACES = 24
/** Darker than this, nothing is taken for paper. */
const DARKEST_PAPER = 90

export function clearPaper({ data, width, height }: Pixels): void {
  const size = Math.max(8, Math.ceil(Math.max(width, height) / PLACES))
  const columns = Math.ceil(width / size)
  const rows = Math.ceil(height / size)
  const light = (at: number) => Math.min(data[at] ?? 0, data[at + 1] ?? 0, data[at + 2] ?? 0)

  /** Nine of ten pixels are darker. */
  const paperIn = (column: number, row: number): number => {
    const counts = new Uint32Array(256)
    let all = 0
    for (let y = row * size; y < Math.min(height, (row + 1) * size); y += 2)
      for (let x = column * size; x < Math.min(width, (column + 1) * size); x += 2, all++) {
        const value = light(4 * (y * width + x))
        counts[value] = (counts[value] ?? 0) + 1
      }
    let value = 255
    for (let seen = counts[255] ?? 0; seen < all / 10 && value > 0; seen += counts[value] ?? 0) value--
    return value
  }
  const papers = Array.from({ length: columns * rows }, (_, i) =>
    paperIn(i % columns, Math.floor(i / columns)),
  )
  const around = papers.map((_, i) => {
    const [column, row] = [i % columns, Math.floor(i / columns)]
    const near: number[] = []
    for (let y = Math.max(0, row - 1); y <= Math.min(rows - 1, row + 1); y++)
      for (let x = Math.max(0, column - 1); x <= Math.min(columns - 1, column + 1); x++)
        near.push(papers[y * columns + x] ?? 0)
    // A place full of ink has its paper beside it; the lightest ones may lie outside the shadow.
    near.sort((a, b) => b - a)
    return Math.max(DARKEST_PAPER, near[Math.floor(near.length / 3)] ?? 0)
  })

  for (let y = 0; y < height; y++)
    for (let x = 0; x < width; x++) {
      const at = 4 * (y * width + x)
      const paper = around[Math.floor(y / size) * columns + Math.floor(x / size)] ?? 255
      const value = (light(at) * 255) / paper
      if (value > PAPER) data[at + 3] = 0
      else if (value > INK) data[at + 3] = Math.round(((data[at + 3] ?? 0) * (PAPER - value)) / (PAPER - INK))
    }
}

/** Specks that the paper leaves behind are fainter, and so are the outer edges of lines. */
const FAINT = 80
const EDGE = 6

/** The box of all that can be seen, and a little around it; undefined when that is nothing. */
export function inkBox({ data, width, height }: Pixels) {
  let [left, top, right, bottom] = [width, height, -1, -1]
  for (let y = 0; y < height; y++)
    for (let x = 0; x < width; x++) {
      if ((data[4 * (y * width + x) + 3] ?? 0) <= FAINT) continue
      left = Math.min(left, x)
      right = Math.max(right, x)
      top = Math.min(top, y)
      bottom = y
    }
  if (right < 0) return undefined
  left = Math.max(0, left - EDGE)
  top = Math.max(0, top - EDGE)
  return {
    left,
    top,
    width: Math.min(width, right + EDGE + 1) - left,
    height: Math.min(height, bottom + EDGE + 1) - top,
  }
}
