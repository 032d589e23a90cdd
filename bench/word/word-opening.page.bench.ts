// From a Word file on a phone's home page to a text that can be written on.
import { expect, test } from 'vitest'
import { p, r, v, wordFile } from '../../src/wordformats/docx/fixture'
import { startSuite } from '../../tests/suite'
import { phoneOpening } from '../phone-opening'

/**
 * One suite serves both openings.
 */
const suite = startSuite()

const sentence = 'Oʻzbekiston Respublikasi Vazirlar Mahkamasining qarori bilan tasdiqlangan tartib. '
/**
 * Every paragraph has a bold, a plain and a red run, and nine of them are counted as a page.
 */
const page = p(r(sentence, '<w:b/>') + r(sentence.repeat(3)) + r(sentence, v('color', 'FF0000'))).repeat(9)

const opening = async (pages: number) =>
  phoneOpening(suite, await wordFile(page.repeat(pages)), 'hujjat.docx', () =>
    Boolean(document.querySelector('#editor')?.textContent && !document.querySelector('main')?.inert),
  )

test('sixty pages can be written on after at most 2.5 times the work of a single one', async () => {
  // Opened one after the other, so neither slows the other down.
  const [one, sixty] = [await opening(1), await opening(60)]
  console.log(`${one.toFixed(0)} ms -> ${sixty.toFixed(0)} ms: ${(sixty / one).toFixed(2)} times`)
  // Sixty times the text may cost only 2.5 times the work: if one page took 400 ms, sixty would
  // have to stay under 1,000.
  expect(sixty / one).toBeLessThan(2.5)
})
