/*
 * Builds small archives in memory and checks what comes back when they are opened, searched for
 * macros or turned into another kind. The helpers write content types and relationships as
 * strings, and `plain` and `withMacros` are lists of parts made with them. The macro test hands
 * what `extractMacros` found to `retypePackage` and unzips the result to look at its raw parts.
 * The other tests put awkward targets, names and XML to the reading functions.
 */
import { expect, test } from 'vitest'
import { readZip } from '../../shell/zip/read'
import { writeZip, type ZipContent } from '../../shell/zip/write'
import { parseXml } from '../parse-xml'
import { attr, find } from '../xml'
import { extractMacros } from './macros'
import { openPackage, relationshipsOf, resolvePart } from './package'
import { retypePackage } from './retype'

const types = (...overrides: string[]) =>
  `<Types xmlns="http://schemas.openxmlformats.org/package/2006/content-types">${overrides.join('')}</Types>`
const override = (part: string, type: string) => `<Override ContentType="${type}" PartName="/${part}"/>`
const relationships = (...rows: [id: string, type: string, target: string][]) =>
  `<Relationships xmlns="http://schemas.openxmlformats.org/package/2006/relationships">${rows
    .map(([id, type, target]) => `<Relationship Id="${id}" Type="http://x/${type}" Target="${target}"/>`)
    .join('')}</Relationships>`

const plain: [string, ZipContent][] = [
  ['[Content_Types].xml', types(override('word/document.xml', 'old'))],
  ['word/document.xml', '<a/>'],
  ['word/_rels/document.xml.rels', relationships(['rIdV1', 'styles', 'styles.xml'])],
]
/**
 * No relationship leads to the project, so it has to be found by its name in the main part's
 * folder. It has no Override either and gets the fallback type. The target gone.bin doesn't exist
 * and must drop out of the kept parts.
 */
const withMacros: [string, ZipContent][] = [
  ['[Content_Types].xml', types(override('word/vbaData.xml', 'data'))],
  ['word/vbaProject.bin', Uint8Array.of(1, 2, 3)],
  [
    'word/_rels/vbaProject.bin.rels',
    relationships(['a', 'wordVbaData', './vbaData.xml'], ['b', 'gone', 'gone.bin']),
  ],
  ['word/vbaData.xml', '<b/>'],
]
const text = (part?: Uint8Array) => new TextDecoder().decode(part)

test('macro parts travel from one package into another of a kind that may hold them', async () => {
  const keep = await extractMacros(await writeZip(withMacros), 'docx')
  expect(keep?.parts.map(({ name, ct }) => [name, ct])).toEqual([
    ['word/vbaProject.bin', 'application/vnd.ms-office.vbaProject'],
    ['word/_rels/vbaProject.bin.rels', null],
    ['word/vbaData.xml', 'data'],
  ])

  const source = await writeZip(plain)
  const docm = await readZip(await retypePackage(source, 'docm', keep))
  expect(docm.get('word/vbaProject.bin')).toEqual(Uint8Array.of(1, 2, 3))
  expect(text(docm.get('[Content_Types].xml'))).toContain(
    'application/vnd.ms-word.document.macroEnabled.main+xml',
  )
  // The main part, the VBA project and its data make three; the kept relationships part has a null
  // `ct` and adds none.
  expect(text(docm.get('[Content_Types].xml')).match(/PartName/g)).toHaveLength(3)
  // `plain` already uses rIdV1 for its styles, so the project has to get another id.
  expect(text(docm.get('word/_rels/document.xml.rels'))).toMatch(/Id="rIdV2"[^>]*Target="vbaProject.bin"/)

  // A dotx holds no macros, so the parts stay those of `plain` even though `keep` is passed. For
  // doc, which is not a package kind, the very same array comes back.
  const template = await readZip(await retypePackage(source, 'dotx', keep))
  expect([...template.keys()]).toEqual(plain.map(([name]) => name))
  expect(await retypePackage(source, 'doc')).toBe(source)
})

test('a file without macros, and one that is no package, keep nothing', async () => {
  expect(await extractMacros(await writeZip(plain), 'docx')).toBeNull()
  expect(await extractMacros(new Uint8Array(50), 'docx')).toBeNull()
})

test.each([
  ['word/document.xml', 'media/a.png', 'word/media/a.png'],
  ['word/document.xml', '../customXml/item1.xml', 'customXml/item1.xml'],
  ['word/document.xml', '/word/./media/a.png', 'word/media/a.png'],
  ['', 'word/document.xml', 'word/document.xml'],
])('from "%s" the target %s is %s', (from, target, part) => {
  expect(resolvePart(from, target)).toBe(part)
})

test('relationship ids and part names are ordinary names, whatever they are called', async () => {
  const office = await openPackage(
    await writeZip([
      ['_rels/.rels', relationships(['__proto__', 'officeDocument', 'constructor'])],
      ['constructor', '<a/>'],
    ]),
  )
  expect(relationshipsOf(office, '').get('__proto__')?.target).toBe('constructor')
  // No relationship has this id. A lookup in an ordinary object would find the inherited
  // `constructor` instead of undefined.
  expect(relationshipsOf(office, '').get('constructor')).toBeUndefined()
  expect(office.bytes('toString')).toBeUndefined()
  expect(office.text('constructor')).toBe('<a/>')
})

// Each row rewrites the same list and names the targets expected from it. The cut one loses the
// end of its closing tag and gives nothing, although its only Relationship is complete.
test.each([
  ['plain', (list: string) => list, ['b?c=1']],
  [
    'with a declaration and lines',
    (list: string) => `<?xml version="1.0"?>\n${list.replaceAll('><', '>\n  <')}\n`,
    ['b?c=1'],
  ],
  ['with other quotes', (list: string) => list.replace(/Target="(.*?)"/, "Target='$1'"), ['b?c=1']],
  ['with an entity', (list: string) => list.replace('?', '&amp;'), ['b&c=1']],
  ['cut off', (list: string) => list.slice(0, -3), []],
])('a list of relationships is read %s', async (_, written, targets) => {
  const list = written(relationships(['a', 'image', 'b?c=1']))
  const office = await openPackage(await writeZip([['word/_rels/a.xml.rels', list]]))
  expect([...relationshipsOf(office, 'word/a.xml').values()].map(({ target }) => target)).toEqual(
    targets.map(target => `word/${target}`),
  )
})

// The prefix x stands for the same namespace as w, so names with w still match. Both control
// characters, one escaped and one raw, disappear from the text.
test('XML is read with other prefixes and with control characters, and never by half', () => {
  const word = 'http://schemas.openxmlformats.org/wordprocessingml/2006/main'
  const other = parseXml(`<x:document xmlns:x="${word}"><x:t x:val="1">a&#1;\u0002b</x:t></x:document>`)
  expect(attr(find(other, 'w:t'), 'w:val')).toBe('1')
  expect(other?.textContent).toBe('ab')
  expect(parseXml(`<w:document xmlns:w="${word}"><w:t>a</w:t><w:t>b`)).toBeUndefined()
})
