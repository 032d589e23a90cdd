/*
 * Hands markup to the sanitiser and compares the string it returns, character by character. The
 * expected styles are spelled as the browser writes them back, so the tests need a real DOM. The
 * last test covers the way from plain text to paragraphs, which doesn't pass through the
 * sanitiser.
 */
import { expect, test } from 'vitest'
import { textToHtml } from './plain-text'
import { sanitizeHtml } from './sanitize'

// An unknown element dissolves into its content, while scripts and drawings take theirs with them.
// A link that is refused loses only its address. Browsers skip a line break inside a scheme, so
// "java\nscript:" still names a script.
test.each([
  ['scripts with their text', '<div>a<script>alert(1)</script><b>b</b></div>', '<div>a<b>b</b></div>'],
  ['comments', '<p>a<!-- x -->b</p>', '<p>ab</p>'],
  ['elements of unknown names', '<p><o:p></o:p></p><section><b>c</b></section>', '<p></p><b>c</b>'],
  ['event attributes', '<p onclick="x()" id="a">b</p>', '<p>b</p>'],
  ['drawings that can carry scripts', '<svg onload="x()"><text>a</text></svg><math><mi>b</mi></math>', ''],
  ['links to scripts', '<a href="java\nscript:alert(1)">a</a>', '<a>a</a>'],
  ['pictures without an admissible source', '<img src="file:///x.png"><img src="x" onerror="x()">', ''],
  ['foreign classes, and spans left bare', '<p class="Mso"><span class="Mso">a</span></p>', '<p>a</p>'],
  ['data of the wrong form', '<p data-bm="Top1">a</p><div data-done="true">b</div>', '<p>a</p><div>b</div>'],
  ['floats and widths where they mean nothing', '<p style="float:left;width:9px">a</p>', '<p>a</p>'],
  ['values of other programs', '<p style="margin-top:inherit;color:windowtext">a</p>', '<p>a</p>'],
  ['colours that another page names', '<b style="color:var(--accent)">a</b>', '<b>a</b>'],
  ['fonts that are none', '<b style="font-family:-webkit-standard">a</b>', '<b>a</b>'],
  [
    'names of the system’s font',
    '<b style="font-family:-apple-system,BlinkMacSystemFont,Roboto">a</b>',
    '<b style="font-family:Roboto">a</b>',
  ],
])('%s go', (_, html, clean) => {
  expect(sanitizeHtml(html)).toBe(clean)
})

// The order within each row matters: listed attributes come first, then the class, then the style,
// since the copy is built that way. The bare `border-top:none` is there because some browsers
// report no value for such a border, only its style.
test.each([
  '<a href="#_Toc1">a</a><a href="tel:+998901234567">b</a><img src="blob:x">',
  '<p data-tabs="36:left;72.5:right:dot" class="kwn pbb" style="text-align:center;margin-left:0cm">a</p>',
  '<ol class="ml" style="counter-reset:ml -1"><li>a</li></ol>',
  '<table><tbody><tr><td colspan="2" style="width:40px;border-top:1px solid red;border-right:none">a</td></tr></tbody></table>',
  '<table><tbody><tr><td style="border-top:none">a</td></tr></tbody></table>',
  '<p><ins data-a="Ali" data-d="2026-01-02T03:04:05Z">a</ins></p>',
])('the document’s own markup stays as it is: %s', html => {
  expect(sanitizeHtml(html)).toBe(html)
})

// Both `contenteditable` values in the source are the reverse of what comes out, which shows that
// they are worked out from the classes and not copied.
test('what the surface draws is emptied, and classes alone say what can be edited', () => {
  expect(
    sanitizeHtml(
      '<sup class="fn-ref" data-fn="fn1">1</sup><span class="tab">    </span>' +
        '<div class="notes fn-area" contenteditable="true"><div class="fn-body" contenteditable="false">a</div></div>',
    ),
  ).toBe(
    '<sup data-fn="fn1" class="fn-ref" contenteditable="false"></sup><span class="tab" contenteditable="false"></span>' +
      '<div class="notes fn-area" contenteditable="false"><div class="fn-body" contenteditable="true">a</div></div>',
  )
})

test('pasted text loses its black, imported text keeps it', () => {
  const black = '<span style="color:#000000">a</span>'
  // Without its colour the span has nothing left to say, so it dissolves too.
  expect(sanitizeHtml(black, { fromPaste: true })).toBe('a')
  expect(sanitizeHtml(black)).toBe('<span style="color:rgb(0, 0, 0)">a</span>')
})

test('what was clean once stays the same', () => {
  // `xmp` and `noembed` hold raw text, so the picture in the first is mere characters, and the
  // second already ends inside the quotes of the title. Such text turns into elements if it is
  // written back unescaped.
  const wild =
    '<table><tr><td style="padding:1pt 2pt;border:solid 1px"><p style="margin:0cm"><font size=2 face="a&quot;b">' +
    '<xmp><img src=x onerror=alert(1)></xmp><listing>&lt;b&gt;</listing><noembed><i title="</noembed><b>">x</i>'
  const once = sanitizeHtml(wild)
  // A second run parses what the first one wrote, so a difference would mean that the result reads
  // back as another tree.
  expect(sanitizeHtml(once)).toBe(once)
  expect(once).not.toContain('<img')
})

test('plain text becomes a paragraph for each line, with its spaces', () => {
  // "\r\r\n" is two line ends, hence the empty paragraph. Of three spaces the first two become a
  // space and a no-break space, and the third stays.
  expect(textToHtml('a <b>\r\nb\r\r\n   c\td')).toBe(
    '<p>a &lt;b&gt;</p><p>b</p><p><br></p><p> &nbsp; c<span class="tab" contenteditable="false"></span>d</p>',
  )
})
