/*
 * Feeds small pieces of document markup to withoutPlainText as bytes and compares the decoded
 * result with the markup expected. Each row holds a title, the input and the slim output.
 */
import { expect, test } from 'vitest'
import { withoutPlainText } from './plain-paragraphs'

const r = (text: string) => `<w:r><w:t>${text}</w:t></w:r>`
/**
 * The letter ʻ takes two bytes in UTF-8, so the places at which the part is cut must count bytes
 * and not letters.
 */
const plain = `<w:p w:rsidR="1">${r('oʻn ikki')}</w:p>`
const empty = '<w:p w:rsidR="1"></w:p>'
const mark = '<w:sym w:char="F0FC"/>'
const section = '<w:sectPr/>'

test.each([
  ['plain text', `${plain}<w:p/><w:tbl>${plain}</w:tbl>`, `${empty}<w:p/><w:tbl></w:tbl>`],
  ['a sign', `<w:p>${mark}${r('a')}</w:p>${plain}`, `<w:p>${mark}${r('a')}</w:p>${empty}`],
  [
    'a sign in their table',
    `<w:tbl>${plain}<w:p>${mark}</w:p></w:tbl>${plain}`,
    `<w:tbl>${empty}<w:p>${mark}</w:p></w:tbl>${empty}`,
  ],
  [
    'a control around it',
    `<w:sdt>${plain}${plain}</w:sdt>${plain}`,
    `<w:sdt>${plain}${plain}</w:sdt>${empty}`,
  ],
  [
    'a text box',
    `<w:p><w:pict>${plain}${plain}</w:pict></w:p>${plain}`,
    `<w:p><w:pict>${plain}${plain}</w:pict></w:p>${empty}`,
  ],
  ['several sections', `${plain}${section}${section}`, `<w:p w:rsidR="1">oʻn ikki</w:p>${section}${section}`],
  ['comments', `<!-- <w:p> -->${plain}`, `<!-- <w:p> -->${plain}`],
])('paragraphs with %s', (_, xml, slim) => {
  expect(new TextDecoder().decode(withoutPlainText(new TextEncoder().encode(xml)))).toBe(slim)
})
