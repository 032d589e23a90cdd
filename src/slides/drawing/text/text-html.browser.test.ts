/*
 * Sends slide paragraphs to markup and back and expects them unchanged, then reads hand-written
 * markup and measures one drawn style. The round trip runs through parasToHtml, a div and
 * htmlToParas, so a loss on either side fails the same case. It needs a real DOM, and the last
 * test needs real style calculation as well.
 */
import { expect, test } from 'vitest'
import type { RoleStyle } from '../../../deck/text/role-style'
import type { TextParagraph } from '../../../deck/text/types'
import { htmlToParas } from './html-to-paras'
import { parasToHtml } from './paras-to-html'

/**
 * The div isn't attached to the page, so no stylesheet reaches what is read from it.
 */
const region = (html: string) => {
  const root = document.createElement('div')
  root.innerHTML = html
  return root
}
/**
 * Only the reading side is told the role; what the role already says can therefore be dropped
 * nowhere but in htmlToParas.
 */
const again = (paras: TextParagraph[], role: RoleStyle | null = null) =>
  htmlToParas(region(parasToHtml(paras, 7)), role)
const role: RoleStyle = { font: 'Segoe UI', color: '#374151', size: 24, align: 'l' }

test.each<[string, TextParagraph[]]>([
  ['nothing', [{ runs: [] }]],
  ['a last empty line', [{ runs: [{ t: 'a\n' }] }]],
  ['lines and spaces as typed', [{ runs: [{ t: 'a  b\n\nc' }] }, { runs: [] }, { runs: [{ t: 'd' }] }]],
  [
    'looks',
    [
      {
        runs: [
          {
            t: 'a',
            b: true,
            i: true,
            u: true,
            s: true,
            sz: 10.5,
            c: '#0a141e',
            f: 'Times New Roman',
            hl: '#ffff00',
          },
        ],
      },
    ],
  ],
  ['letters that are seen through', [{ runs: [{ t: 'a', c: '#0a141e4d' }] }]],
  ['places of lines', [{ runs: [{ t: 'a' }], list: 'bullet', lvl: 1, ind: [10, 24] }]],
  ['stops of tabs', [{ runs: [{ t: 'a\tb\tc' }], tabs: [100, 300] }]],
  ['signs of markup', [{ runs: [{ t: '<b>&"\'</b>' }] }]],
  [
    'a bold link and a raised letter',
    [
      {
        runs: [
          { t: 'm', b: true, link: 'https://misol.uz/?a=1&b="2"' },
          { t: '2', va: 'sup' },
        ],
      },
    ],
  ],
  ['the slide number', [{ runs: [{ t: '#', fld: 'num' }, { t: ' / 20' }] }]],
  [
    'a list',
    [
      {
        runs: [{ t: 'a', sz: 11 }],
        list: 'number',
        lvl: 2,
        num: 'alphaLcParenR',
        start: 3,
        align: 'c',
        bc: '#00aa00',
      },
    ],
  ],
  [
    'spacing of a file, to the last digit',
    [
      { runs: [{ t: 'a' }], lh: 14.37, sb: 0, sa: 6.02 },
      { runs: [], ls: 1.15 },
    ],
  ],
])('%s comes back as it was', (_, paras) => {
  // toEqual treats a key that is undefined like one that is missing, so a look must not come back
  // with a value of its own.
  expect(again(paras)).toEqual(paras)
})

test('what the role says is left to the theme, and only that', () => {
  const formatted = {
    runs: [
      { t: 'a', sz: 24, c: '#374151', f: 'Segoe UI' },
      { t: 'b', sz: 25 },
    ],
    align: 'l' as const,
  }
  // Run a agrees with the role in size, colour and font and keeps only its text. Run b keeps 25
  // because the role says 24. The alignment equals the role's and goes too.
  expect(again([formatted], role)).toEqual([{ runs: [{ t: 'a' }, { t: 'b', sz: 25 }] }])
})

test.each([
  ['<b>a</b>b<i>c</i>', [{ runs: [{ t: 'a', b: true }, { t: 'b' }, { t: 'c', i: true }] }]],
  ['<div>a</div><div><br></div><div>b</div>', [{ runs: [{ t: 'a' }] }, { runs: [] }, { runs: [{ t: 'b' }] }]],
  [
    '<ol><li>a</li></ol><ul><li>b</li></ul>',
    [
      { runs: [{ t: 'a' }], list: 'number' },
      { runs: [{ t: 'b' }], list: 'bullet' },
    ],
  ],
  ['<p>a\u200b\u00a0b</p>', [{ runs: [{ t: 'a b' }] }]],
  ['<p><a href="javascript:alert(1)">a</a></p>', [{ runs: [{ t: 'a' }] }]],
  ['<p><b>a<span style="font-weight:400">b</span></b></p>', [{ runs: [{ t: 'a', b: true }, { t: 'b' }] }]],
  ['', [{ runs: [] }]],
])('%s is read', (html, paras) => {
  // Without a role nothing counts as known beforehand. An empty region still gives one paragraph,
  // with no runs.
  expect(htmlToParas(region(html), null)).toEqual(paras)
})

test('a lowered letter is small, whatever size the text has', () => {
  const sheet = document.createElement('style')
  // The size is in em, so it counts from the size of the element around the sub.
  sheet.textContent = '.slide sub { font-size: 0.67em }'
  const box = document.createElement('div')
  box.className = 'slide'
  box.innerHTML = parasToHtml([
    {
      runs: [
        { t: 'H', sz: 40 },
        { t: '2', sz: 40, va: 'sub' },
      ],
    },
  ])
  document.body.append(sheet, box)
  const lowered = box.querySelector('sub')
  // Takes the first element inside the sub, or the sub itself when it holds none. A span in there
  // with a size of its own would undo the 0.67em, and this is where it would show.
  const [inner = lowered] = lowered?.querySelectorAll('*') ?? []
  const sizes = [box.querySelector('span'), inner].map(
    each => each && Number.parseFloat(getComputedStyle(each).fontSize),
  )
  // With one digit of precision the ratio may be off by less than 0.05. A missing size of the
  // lowered letter counts as 0 and fails here.
  expect((sizes[1] ?? 0) / (sizes[0] ?? 1)).toBeCloseTo(0.67, 1)
  for (const node of [sheet, box]) node.remove()
})
