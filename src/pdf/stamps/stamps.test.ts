/*
 * Checks the wording of numbers on its own, then writes lines into a real PDF and reads them back
 * with pdf.js. The second test stamps the same pages twice, feeding the bytes of the first round
 * into the next, so it also covers files that already carry a line.
 */
import { degrees, PDFDocument } from '@cantoo/pdf-lib'
import { getDocument, Util } from 'pdfjs-dist/legacy/build/pdf.mjs'
import { beforeAll, expect, test } from 'vitest'
import { publishWriter } from '../testing-files'
import { type Numbering, numberPlace, numberText } from './numbers'
import { stamped } from './stamp-pages'

beforeAll(publishWriter)

const numbering: Numbering = { kind: 'page', format: '{n} / {N}', prefix: 'HUJJAT-', digits: 6, start: 1 }

// Place 2 with start 1 gives 3. Padding only fills up: 1234569 has more than six digits and is not
// cut. An empty format falls back to the bare number, and an unknown {x} stays as written.
test.each([
  [{}, '3 / 3'],
  [{ kind: 'document' }, 'HUJJAT-000003'],
  [{ kind: 'document', start: 1234567 }, 'HUJJAT-1234569'],
  [{ kind: 'own', format: '' }, '3'],
  [{ kind: 'own', format: '{sana}: {n}-bet, {N} {x}', start: 8 }, '01.09.2026: 10-bet, 10 {x}'],
] satisfies [Partial<Numbering>, string][])('the third of three pages with %j reads %s', (own, text) => {
  expect(numberText({ ...numbering, ...own }, 2, 3, '01.09.2026')).toBe(text)
})

test('numbers stand upright in the seen corner of turned and cropped pages, also when written twice', async () => {
  const document = await PDFDocument.create()
  for (const turn of [0, 90, 180, 270]) {
    const page = document.addPage([500, 700])
    page.setCropBox(50, 100, 300, 400)
    page.setRotation(degrees(turn))
  }
  const stamping = (text: string) => ({
    ink: { color: '#111827' },
    textAt: () => text,
    placeAt: (page: { width: number; height: number }, { width }: { width: number }) => ({
      ...numberPlace('br', page, 10 * width, 10),
      size: 10,
    }),
  })
  // Cyrillic and Latin letters are mixed within one line. Reading them back as text proves that
  // the line was not drawn as a picture.
  const once = await stamped(await document.save(), [0, 1, 2, 3], stamping('Сўровnoma'))
  const pdf = await getDocument({
    data: await stamped(once, [0, 1, 2, 3], stamping('№ 2 ҳужжат')),
    verbosity: 0,
  }).promise
  for (let number = 1; number <= 4; number++) {
    const page = await pdf.getPage(number)
    const { items } = await page.getTextContent()
    const lines = items.filter(item => 'str' in item)
    expect(lines.map(({ str }) => str).join('')).toBe('Сўровnoma№ 2 ҳужжат')
    const view = page.getViewport({ scale: 1 })
    const last = lines.at(-1)
    // Brings the text's own matrix into the coordinates of the page as seen, where y runs
    // downwards. Upright letters of size 10 thus give 10,0,0,-10 whatever the turn.
    const [a, b, c, d, x = 0, y = 0] = Util.transform(view.transform, last?.transform)
    expect([a, b, c, d].map(value => Math.round(value)).join()).toBe('10,0,0,-10')
    // The end of the line is measured, not its start. On the unturned page, cropped to 300 by 400,
    // it lies at 272 and the baseline at 374.
    expect([Math.round(x + (last?.width ?? 0)), Math.round(y)]).toEqual([view.width - 28, view.height - 26])
  }
  await pdf.loadingTask.destroy()
})
