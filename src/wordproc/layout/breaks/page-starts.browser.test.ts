// Whatever is changed in a document, the pages that are found from the ones before are those that a fresh look finds.
import { expect, test } from 'vitest'
import { watchBlocks } from '../../../richtext/surface/blocks'
import { atOnce } from '../../../shell/base/breath'
import '../document.css'
import { createPageStarts } from './page-starts'
import { paginate } from './paginate'

const [HEIGHT, TOP] = [400, 50]

/** Numbers that are the same at each run. */
function dice(seed: number) {
  // A multiplicative generator: the seed 7 gives 7 * 48271 = 337897 first, so a roll of ten sides
  // is 7. The products stay far below 2^53 and are exact. A seed of 0 would give 0 forever.
  let state = seed
  return (sides: number) => {
    state = (state * 48271) % 2147483647
    return state % sides
  }
}

const words = (count: number) => 'yangi kitob maktab uchun katta va '.repeat(count)

/**
 * The plain paragraph stands here twice, so it comes up twice as often as any other kind.
 */
const BLOCKS: readonly ((size: number) => string)[] = [
  size => `<p>${words(size * 3)}</p>`,
  size => `<p>${words(size * 3)}</p>`,
  () => `<h2>${words(1)}</h2>`,
  () => '<p><b>Qisqa sarlavha</b></p>',
  size => `<p class="kwn">${words(size)}</p>`,
  size => `<ul>${`<li>${words(2)}</li>`.repeat(size)}</ul>`,
  size => `<table><tbody>${`<tr><td>${words(2)}</td><td>a</td></tr>`.repeat(size * 2)}</tbody></table>`,
  () => '<div class="page-break"></div>',
  size => `<p class="pbb">${words(size)}</p>`,
  size => `<p><img alt="" style="float:left;width:60px;height:${size * 30}px">${words(size)}</p>`,
]

test('pages found after a change are those of a fresh look', () => {
  const roll = dice(7)
  // Both rolls are made even for kinds that ignore their size, so the sequence of rolls doesn't
  // depend on the kind.
  const block = () => BLOCKS[roll(BLOCKS.length)]?.(1 + roll(7)) ?? ''
  const page = document.createElement('div')
  page.className = 'page'
  page.style.cssText = `--mt:${TOP}px;--mr:0;--mb:0;--ml:0;--pw:400px;--ph:0;font:14px/20px monospace`
  page.innerHTML = Array.from({ length: 150 }, block).join('')
  document.body.replaceChildren(page)

  // One object serves all turns, as each find starts from what the one before has left in it.
  const pages = createPageStarts(page, watchBlocks(page, new AbortController().signal))
  const changes = [
    (at: Element) => at.insertAdjacentHTML('beforebegin', block()),
    (at: Element) => at.remove(),
    (at: Element) => at.append(words(1 + roll(4))),
    (at: Element) => at.replaceWith(document.createRange().createContextualFragment(block())),
    // What the document isn't told of, such as a picture that arrives
    () => page.querySelector('img')?.style.setProperty('height', `${roll(90)}px`),
  ]
  let looks = 0
  const { getClientRects } = Element.prototype
  // Looks at elements are counted as the measure of work, and the real method still answers.
  Element.prototype.getClientRects = function () {
    looks++
    return getClientRects.call(this)
  }
  const cost = { found: 0, fresh: 0 }
  const count = <Result>(name: keyof typeof cost, task: () => Result) => {
    looks = 0
    const result = task()
    cost[name] += looks
    return result
  }
  for (let turn = 0; turn < 150; turn++) {
    const change = changes[roll(changes.length)]
    change?.(page.children[roll(page.childElementCount)] as Element)
    const found = count('found', () => atOnce(pages.find(HEIGHT, TOP)))
    // paginate names only the breaks, so the first page is put in front as 0, as find does itself.
    const fresh = [0, ...count('fresh', () => paginate(page, HEIGHT, TOP)).map(({ y }) => y)]
    expect(found.map(Math.round), `after change ${turn}`).toEqual(fresh.map(Math.round))
  }
  Element.prototype.getClientRects = getClientRects
  // Equal pages alone would also come from a find that walks the whole document each time. Taking
  // less than half the looks shows that earlier pages are used again.
  expect(cost.found).toBeLessThan(cost.fresh / 2)
})
