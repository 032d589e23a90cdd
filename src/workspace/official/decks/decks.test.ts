// What each deck is made of, slide by slide.
import { expect, test } from 'vitest'
import { deckPapers } from './papers'

// A number in an outline counts the lines of a list, `2+2` means two lists side by side, and any
// other word is a layout or a kind of content. Adding a line to a slide therefore means changing
// its row here.
test.each([
  ['biznes-reja-taqdimot', 'moviy', 'title, 3, 2+2, 3, table, chart, 3, 2, section'],
  ['dars-taqdimoti', 'sahro', 'title, 3, 3 numbered, section, 2+2, 3 numbered, 2'],
  ['diplom-himoyasi-taqdimot', 'ilm', 'title, 3, 4 numbered, 2+2, chart, table, 3, 3 numbered, section'],
  ['hisobot-taqdimoti', 'osmon', 'title, 3, table, chart, 2+2, 3 numbered'],
  ['loyiha-taqdimoti', 'tun', 'title, 3, 3, 2+2, 3 numbered, table, section'],
])('%s in the theme %s: %s', (id, theme, outline) => {
  // A missing id, or a record of another kind, ends as undefined and fails in the comparison below
  // instead of throwing here.
  const record = deckPapers[id]
  const deck = record?.kind === 'slides' ? record.deck : undefined
  // Table and chart are tested before the text, because their slides hold only a heading and would
  // otherwise be described by their layout, `titleOnly`.
  const slides = deck?.slides.map(({ layout, t, list, table, chart }) => {
    // Four rows of four cells: the head and three named rows. Any other shape reads `odd table`
    // and fails the outline.
    if (table) return table.length === 4 && table.every(row => row.length === 4) ? 'table' : 'odd table'
    if (chart) return 'chart'
    // Strings in `t` are headings or single lines; what remains are the lists, each reduced to its
    // number of lines.
    const lines = t.filter(text => typeof text !== 'string').map(({ length }) => length)
    // Two lists of two lines give `2+2`; a slide with no list, such as a title or a section, falls
    // back to its layout.
    return lines.length ? lines.join('+') + (list ? ' numbered' : '') : layout
  })
  // Theme and outline are compared together, so one failure shows both.
  expect([deck?.theme, slides?.join(', ')]).toEqual([theme, outline])
})
