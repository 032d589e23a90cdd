/*
 * Checks in a real browser what headers and footers show on each page, how the number menu and a
 * change of alphabet alter them, and how much room they take. The tests mostly put settings into a
 * small editor, call one function and compare the returned content, the settings or the elements
 * on the page. Each builds its own editor, so their order doesn't matter. The style sheets are
 * loaded because some results are measured heights.
 */
import { expect, test } from 'vitest'
import '../layout/document.css'
import './headers.css'
import { convertText } from '../../richtext/language/convert-text'
import { exportSettings, type PageSettings } from '../../richtext/model/page-settings'
import { h } from '../../shell/base/dom'
import { countedPage, pageCounts } from '../layout/breaks/counted-pages'
import { editorWith } from '../testing'
import { startHeaderConversion } from './convert-headers'
import { withMarginTexts } from './fragments'
import { marginBoxRules } from './margin-boxes'
import { pageNumberCommands } from './page-numbers'
import { withRoomForHeaders } from './room'
import { marginContent, startHeaders } from './show-headers'

/**
 * The settings are assigned without settingsChanged(), so a test that needs listeners to react
 * must call it itself.
 */
const editorFor = (settings: Partial<PageSettings>) => {
  const editor = editorWith('<p>a</p>')
  editor.settings = { ...editor.settings, ...settings }
  return editor
}
const number = '<span class="fld" data-f="PAGE">1</span>'

test('each sheet has its own number, and the first one its own header', () => {
  const footer = `<p>${number} / <span class="fld" data-f="NUMPAGES">1</span></p>`
  const sheets = marginContent(
    editorFor({ hf: { src: 'own', header: '<p>Hisobot</p>', footer, diffFirst: true, firstFooter: ' ' } }),
  )
  const texts = [1, 2, 12].map(sheet =>
    Object.values(sheets(countedPage([], 12, sheet))).map(
      content => content && h('i', null, content).textContent,
    ),
  )
  // Sheet 1 uses the texts of the first page: its header is missing and its footer is a single
  // space, and filled() gives null for both. The common texts must not step in there.
  expect(texts).toEqual([
    [null, null],
    ['Hisobot', '2 / 12'],
    ['Hisobot', '12 / 12'],
  ])
})

test('pages are numbered as their sections say, each letter by itself', () => {
  const hf = { src: 'own', footer: `<p>${number}</p>` } as const
  const sheets = marginContent(editorFor({ firstPage: 3, pageSigns: 'i', hf }))
  const counts = pageCounts([{}, { numbers: '1:1' }, {}, { numbers: 'A' }, { isAnew: true }])
  const numbers = [1, 2, 3, 4, 5, 6].map(page => sheets(countedPage(counts, 6, page)).bottom?.textContent)
  // The five entries lie between the six pages. Counting starts at 3 in small Roman signs: iii,
  // iv. Then "1:1" starts again at 1 with digits, "A" changes the signs but not the count, so 3
  // shows as C, and the last entry returns to the document's own numbering.
  expect(numbers).toEqual(['iii', 'iv', '1', '2', 'C', 'iii'])
})

test('a chosen page number takes the place of the one before; other words stay', () => {
  const editor = editorFor({ pageNumbers: true })
  editor.settings = withMarginTexts(editor.settings, { header: 'Tel. 12 <b>' })
  // The action isn't awaited, yet the new settings can be read at once: with no letterhead to ask
  // about, setNumber reaches the first change of settings without a pause.
  const choose = (label: string) => {
    for (const row of pageNumberCommands['pageNumbers']?.menu?.(editor) ?? [])
      if (typeof row === 'object' && 'action' in row && row.label === label) row.action?.()
    return editor.settings.hf
  }
  // The digits in "Tel. 12" don't make it a page number: it has no field, and words remain.
  const header = '<p style="text-align:center">Tel. 12 &lt;b&gt;</p>'
  expect(choose('Pastda: Sahifa 1 / 10')).toMatchObject({ src: 'own', header })
  // The pattern is anchored at both ends, so it also proves that the earlier "Sahifa 1 / 10"
  // paragraph is gone.
  expect(choose('Pastda, oʻngda: 1')?.footer).toMatch(
    /^<p style="text-align:right"><span[^>]*>1<\/span><\/p>$/,
  )
  expect(choose('Sahifa raqamini olib tashlash')).toMatchObject({ header, footer: '' })
})

test('texts in the margins of a page rule stand left, in the middle and right, and can end no rule', () => {
  const tab = '<span class="tab"></span>'
  // The quote and brace would end the string and the rule if they weren't escaped. Two tabs make
  // three segments.
  const header = `<p>"} * {display:none}</style>${tab}b<br>c${tab}${number}</p><p style="text-align:right">d</p>`
  const sheet = new CSSStyleSheet()
  sheet.replaceSync(marginBoxRules(editorFor({ hf: { src: 'own', header } })))
  expect(sheet.cssRules).toHaveLength(1)
  const contents = [...(sheet.cssRules[0]?.cssText.matchAll(/@top-(\w+) \{ content: (.*?);/g) ?? [])]
  // The second paragraph has no tabs, so its alignment sends it to the right box, where it follows
  // the number on a new line.
  expect(contents.map(([, place, content]) => [place, content])).toEqual([
    ['left', '"\\"} * {display:none}"'],
    ['center', '"b\\a c"'],
    ['right', 'counter(page) "\\a " "d"'],
  ])
})

test('a letterhead higher than its margin makes room for itself on the page, and the file keeps its margin', async () => {
  const editor = editorWith('<p>a</p>')
  const hf = { src: 'orig', header: '<p style="height:150px">Vazirlik</p>', footer: '<p>1</p>' } as const
  const settings = await withRoomForHeaders(editor, { ...editor.settings, hf })
  // The 150 is the paragraph's own height. The one-line footer fits, so the bottom margin stays at
  // 96.
  expect(settings.margins).toEqual([47 + 150 + 4, 96, 96, 96])
  // The top grew from 96 to 201, and "grown" notes the 105 between them, so the file can get its
  // 96 back.
  expect(exportSettings(settings, '').mt).toBe(96)
})

test('a watermark needs no room: it stands on the sheet, and texts keep their margins', async () => {
  const picture = 'data:image/gif;base64,R0lGODlhAQABAAAAACH5BAEKAAEALAAAAAABAAEAAAICTAEAOw=='
  const header = `<p><img class="apart" src="${picture}" style="width:400px;height:400px;margin-left:90px"></p>`
  const editor = editorFor({ hf: { src: 'orig', header } })
  const { margins } = await withRoomForHeaders(editor, editor.settings)
  expect(margins).toEqual([96, 96, 96, 96])
  // The picture is 400px high, but it is handed over apart from the texts, as ground.
  expect(marginContent(editor)({ page: 1, pages: 1 }).ground).toHaveLength(1)
})

test('headers turn into another alphabet with the whole text, and back with it', async () => {
  const editor = editorFor({
    hf: { src: 'own', header: '<p>Tosh<b>kent</b></p>', evenFooter: `<p>${number}-bet</p>` },
  })
  const turnBeside = startHeaderConversion(editor)
  const shown = () => [editor.root.textContent, editor.settings.hf?.header, editor.settings.hf?.evenFooter]
  const latin = shown()
  await convertText(editor, 'cyr', undefined, turnBeside)
  // The first letter is a Cyrillic а, which looks just like the Latin one in the editor's text.
  const cyrillic = ['а', '<p>Тош<b>кент</b></p>', `<p>${number}-бет</p>`]
  expect(shown()).toEqual(cyrillic)
  // Undo restores the text alone. The listener for changes then finds the turn whose earlier text
  // matches, and puts back the headers of that time.
  editor.undo()
  expect(shown()).toEqual(latin)
  editor.redo()
  expect(shown()).toEqual(cyrillic)
})

test('a document whose only text stands in its header turns as well', async () => {
  const editor = editorFor({ hf: { src: 'own', header: '<p>Toshkent</p>' } })
  // The body has no letters left, so the header alone gives the conversion something to do.
  editor.load('<p><br></p>')
  await convertText(editor, 'cyr', undefined, startHeaderConversion(editor))
  expect(editor.settings.hf?.header).toBe('<p>Тошкент</p>')
})

test('the screen has the lines around the pages, and numbers the clauses of a header', () => {
  const header = '<p data-list="a" data-level="0" data-num="%11.">Nizom</p>'
  const editor = editorFor({
    hf: { src: 'own', header },
    frame: { lines: ['2px solid red', 'none', 'none', 'none'], inset: [30, 20, 30, 20], pages: 'first' },
  })
  // Page starts are set by hand, making two pages, while the frame is meant for the first.
  editor.pageStarts = [0, 900]
  startHeaders(editor)
  editor.settingsChanged()
  expect(editor.wrap.querySelector<HTMLElement>('#hfHeader p')?.dataset['shown']).toBe('1.')
  const frame = editor.wrap.querySelector<HTMLElement>('.page-ground > div')
  expect([frame?.style.borderTop, frame?.style.height]).toEqual(['2px solid red', 'calc(870px)'])
})
