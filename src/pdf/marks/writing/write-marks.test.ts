/*
 * Runs writeMarks over small documents made in memory, then loads the saved bytes again and looks
 * at the annotation dictionaries. The writer library is published before the tests start; blank
 * files, signature marks and the reading back come from helpers. The tests cover pictures shared
 * over two saves, replacement by name, marks that can't be written, and the box of a note on
 * turned pages.
 */
import * as writer from '@cantoo/pdf-lib'
import { degrees, PDFDict, PDFDocument, PDFHexString, PDFName, PDFRawStream } from '@cantoo/pdf-lib'
import { beforeAll, expect, test } from 'vitest'
import { publish } from '../../../shell/base/publish'
import type { Mark } from '../../screen/mark'
import { writeMarks } from './write-marks'

beforeAll(() => publish({ KelvaraPdfWriter: writer }))

/** One pixel. */
const DOT =
  'data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg=='

async function empty(count: number, turn = 0): Promise<Uint8Array> {
  const document = await PDFDocument.create()
  for (let i = 0; i < count; i++) document.addPage([300, 400]).setRotation(degrees(turn))
  return document.save()
}

const signature = (page: number, x = 0): Mark => ({
  id: `kv-${page}`,
  page,
  type: 'sign',
  url: DOT,
  text: 'Gʻani Ўктамов',
  m: [150, 0, 0, 60, x, 20],
})

async function annotations(bytes: Uint8Array) {
  const document = await PDFDocument.load(bytes)
  const list = document.getPages().flatMap(page => page.node.Annots()?.asArray() ?? [])
  // Counts image streams in the whole file, whether a page uses them or not, so a second copy of a
  // picture would show.
  const pictures = document.context
    .enumerateIndirectObjects()
    .filter(
      ([, object]) =>
        object instanceof PDFRawStream && object.dict.lookup(PDFName.of('Subtype')) === PDFName.of('Image'),
    )
  return { list: list.map(one => document.context.lookup(one, PDFDict)), pictures: pictures.length }
}

test('a signature on many pages brings its picture along once, also at another time', async () => {
  const pages = Array.from({ length: 20 }, (_, i) => signature(i + 1))
  // Pages 6 to 20 are written first and 1 to 5 in a second run, which has to find the picture in
  // the saved bytes.
  const saved = await writeMarks(await empty(20), pages.slice(5))
  const { list, pictures } = await annotations(await writeMarks(saved, pages.slice(0, 5)))
  expect(list).toHaveLength(20)
  // The colours, and where one can see through.
  expect(pictures).toBe(2)
  expect(list[0]?.lookup(PDFName.of('Contents'), PDFHexString).decodeText()).toBe('Gʻani Ўктамов')
})

test('a mark that was changed while the file was saved takes the place of the old one', async () => {
  const saved = await writeMarks(await empty(1), [signature(1)])
  // The same id, moved by 100: 150 wide and 60 high from 100, 20 gives the corner 250, 80.
  const { list } = await annotations(await writeMarks(saved, [signature(1, 100)]))
  expect(list.map(one => `${one.lookup(PDFName.of('Rect'))}`)).toEqual(['[ 100 20 250 80 ]'])
})

test('what has no page or no picture leaves the other marks alone', async () => {
  const broken: Mark = { ...signature(1), id: 'kv-broken', url: 'data:image/png;base64,AAAA' } as Mark
  // The broken mark stands first, so the loop must go on after it; page 7 doesn't exist in a file
  // of one page.
  const { list } = await annotations(await writeMarks(await empty(1), [broken, signature(7), signature(1)]))
  expect(list).toHaveLength(1)
})

/** Readers draw a note upright, from the upper left corner of its box on the unturned page. */
test.each([
  [0, '[ 89 189 111 211 ]'],
  [90, '[ 89 167 111 189 ]'],
  [180, '[ 111 167 133 189 ]'],
  [270, '[ 111 189 133 211 ]'],
])('on a page turned by %i° a note lies where it was seen', async (turn, rect) => {
  // The box is 22 by 22 around 100, 200. At 90° its corner seen at the upper left is 89, 189, and
  // it hangs down from there to 189 - 22 = 167.
  const note: Mark = { id: 'kv-n', page: 1, type: 'note', color: '#fde047', pt: [100, 200] }
  const { list } = await annotations(await writeMarks(await empty(1, turn), [note]))
  expect(`${list[0]?.lookup(PDFName.of('Rect'))}`).toBe(rect)
})
