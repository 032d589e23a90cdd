/*
 * Holds the tree that builtTree makes against that of DOMParser for the same text, by isEqualNode.
 * Where a prefix changes its meaning, or the text is damaged, the result has to be undefined
 * instead of a wrong tree.
 */
import { expect, test } from 'vitest'
import { atOnce } from '../shell/base/breath'
import { builtTree } from './built-tree'

const set = '<w:pPr><w:rPr><w:b w:val="a &quot;b&quot;"/></w:rPr></w:pPr>'
/**
 * Its text must be unescaped just once, to "&lt;", and the line break after it must come out as
 * the parser normalizes it.
 */
const paragraph = `<w:p >${set}<w:t xml:space="preserve"> a &amp;lt; </w:t></w:p>\r\n<w:p/>`
/**
 * A set inside another: the second time, the outer one is copied whole and its children aren't
 * visited.
 */
const changed = `<w:pPr><w:b/><w:pPrChange>${set}</w:pPrChange></w:pPr>`

test.each([
  `<?xml version="1.0"?>\n<w:a xmlns:w="urn:w">${paragraph}${paragraph}${changed}${changed}</w:a>\n`,
  // Properties that hold texts, and such that hold others.
  '<a><bPr><c/>x</bPr><bPr><c/>y</bPr><bPr><c/> <c/></bPr><bPr><c/><c/></bPr><bPr><c><c/></c></bPr></a>',
  "<a xmlns='urn:a' b='&apos;'><b><c:d xmlns:c='urn:c' c:e='1'/></b><c:d xmlns:c='urn:c' c:e='1'/>&#10;</a>",
])('elements are as the parser of the browser makes them: %s', text => {
  const parsed = new DOMParser().parseFromString(text, 'application/xml').documentElement
  expect(atOnce(builtTree(text))?.isEqualNode(parsed)).toBe(true)
})

test.each(['<a><b xmlns="urn:b"/></a>', '<a><b:c xmlns:b="urn:b"/><b:c xmlns:b="urn:c"/></a>', '<a><b></a>'])(
  'other meanings of a prefix, and damage, are left to the parser: %s',
  text => {
    expect(atOnce(builtTree(text))).toBeUndefined()
  },
)
