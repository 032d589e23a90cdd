/*
 * Holds the plain reader against the browser's parser: what it accepts must give an equal tree,
 * and what it leaves to the browser must come back as undefined.
 */
import { expect, test } from 'vitest'
import { atOnce } from '../shell/base/breath'
import { parseXml } from './parse-xml'
import { isElement, plainReader, type XmlElement } from './plain-tree'

/**
 * Attributes become an object, so their order isn't compared; a text between elements counts as a
 * child of its own.
 */
const told = (element: XmlElement): unknown => [
  element.nodeName,
  Object.fromEntries([...element.attributes].map(({ name, value }) => [name, value])),
  element.textContent,
  ...Array.from(element.childNodes, node => (isElement(node) ? told(node) : node.nodeValue)),
]

/**
 * One reader serves all cases, so tags cached from one text are met again in the next.
 */
const reader = plainReader()
const read = (text: string) => atOnce(reader(text))
const R = 'xmlns:r="http://r/" xmlns:p="urn:p"'

test.each([
  `<?xml version="1.0" encoding="UTF-8" standalone="yes"?>\r\n<r:a ${R} a='1' r:a=""><r:b>x</r:b>y<r:b \n/> z\r\n<r:a/></r:a>`,
  '<a b="&lt;&#x27;&#10;">&amp;amp; &#128512;&gt;<b xmlns=""/></a>\n',
  '<a><b xmlns:r="http://r/"><r:c r:d="1"/></b></a>',
  `<a ${R} r:b="1" p:b="2"/>`,
])('plain elements say what the browser says: %s', text => {
  const plain = read(text)
  expect(plain).not.toBeInstanceOf(Element)
  // An undefined result would pass the line above but fails here, as the browser's side is a list.
  expect(plain && told(plain)).toEqual(told(parseXml(text) as Element))
})

// Some of these are well-formed, such as the last: its 10000 levels exceed the reader's limit of
// 200.
test.each([
  ...['', 'a', '<a>', '<a></b>', '<a></a><a/>', '<a/>b', '<a></a', '</a>', '<a b="1" b="2"/>', '<a b=1/>'],
  ...[
    '<a b="<"/>',
    '<a b="1"c="2"/>',
    '<a>&nbsp;</a>',
    '<a>&#0;</a>',
    '<a>&</a>',
    '<a>]]></a>',
    '<a>\u0001</a>',
  ],
  ...['<r:a/>', '<a r:b="1"/>', '<a><b xmlns:r="http://r/"/><r:c/></a>', '<a xmlns:r=""/>', '<1/>', '< a/>'],
  ...[
    '<!DOCTYPE a [<!ENTITY b "b">]><a>&b;</a>',
    `<a ${R} xmlns:q="urn:p" q:a="" p:a=""/>`,
    ' <?xml version="1.0"?><a/>',
  ],
  '<a>'.repeat(10_000) + '</a>'.repeat(10_000),
])('what is not well-formed is left to the browser: %s', text => {
  expect(read(text)).toBeUndefined()
})
