// The document as a web page of one file. It carries the document's own style sheet, so numbers of notes and
// lists, tables and headings look as in the editor.

import { freshSettings, pageDims } from '../../richtext/model/page-settings'
import { signRules } from '../../richtext/model/signs'
import { esc, h } from '../../shell/base/dom'
import { fontStack } from '../../shell/ui/fonts'
import type { Editor } from '../editing/editor'
import documentStyle from '../layout/document.css?inline'

/** What only the editor shows, and the paper that a web page doesn't have. */
const PAGE_STYLE = `
body { margin: 0; background: #fff }
.page { width: auto; min-height: 0; margin: 40px auto; padding: 0 16px }
.page .txbx { border-color: transparent }
.page .nb, .page .nb > * > tr > * { background-image: none }
.page .page-break { margin: 0; border: 0 }
.page .page-break::after { content: none }`

/** Under this one lines are as tall as their letters, as they are in the editor. */
const DOCTYPE =
  '<!doctype html PUBLIC "-//W3C//DTD HTML 4.01 Transitional//EN" "http://www.w3.org/TR/html4/loose.dtd">'

export function webPage(editor: Editor, title: string): string {
  const { font, fontSize, margins } = editor.settings
  const width = pageDims(editor.settings)[0] - margins[1] - margins[3]
  const family = fontStack(font) || fontStack(freshSettings().font)
  return `${DOCTYPE}
<html lang="uz">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${esc(title)}</title>
<style>
${documentStyle.trim()}${PAGE_STYLE}
${signRules(editor.root)}
.page { box-sizing: content-box; max-width: ${width}px; font-family: ${family}; font-size: ${fontSize}pt }
</style>
</head>
<body>
<main class="page">
${asRead(editor.root.innerHTML)}
</main>
</body>
</html>
`
}

/** As the page shows it, with the widths of its tabs. Comments are for those who write the document, not for readers. */
function asRead(html: string): string {
  const copy = h('template', { html })
  for (const store of copy.content.querySelectorAll('.cmt-store')) store.remove()
  for (const marked of copy.content.querySelectorAll('.cmt')) marked.replaceWith(...marked.childNodes)
  for (const piece of copy.content.querySelectorAll('[contenteditable]'))
    for (const name of ['contenteditable', 'role', 'aria-label']) piece.removeAttribute(name)
  for (const picture of copy.content.querySelectorAll('img.selected')) picture.removeAttribute('class')
  return copy.innerHTML
}
