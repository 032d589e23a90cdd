// What the interface asks for and what the dictionaries hold. A text counts as asked for where the source
// says `_t('…')` or `localName(name, '…')`; each page must load the rows of all modules it is made of.
import { expect, test } from 'vitest'
import type { Dictionary } from './translate'

const sources: Record<string, string> = import.meta.glob(['/src/**/*.ts', '!/src/**/*.test.ts'], {
  query: '?raw',
  import: 'default',
  eager: true,
})
const markup: Record<string, string> = import.meta.glob('/src/pages/*.html', {
  query: '?raw',
  import: 'default',
  eager: true,
})
const dictionaries: Record<string, Record<string, Dictionary>> = import.meta.glob('./dictionary/**/*.ts', {
  eager: true,
})
const rows = Object.values(dictionaries).flatMap(module => Object.values(module).flatMap(Object.entries)) as [
  string,
  readonly [string, string],
][]

test('each row has both languages, with the placeholders, forms and line breaks of its key', () => {
  const names = (text: string) =>
    [...new Set([...text.matchAll(/\{(\w+)[|}]/g)].map(([, name]) => name))].sort().join()
  const pluralForms = (text: string) =>
    [...text.matchAll(/\{\w+((?:\|[^{}|]*)+)\}/g)].map(([, forms = '']) => forms.split('|').length - 1)
  const faults = rows.filter(
    ([key, [russian, english]]) =>
      !russian ||
      !english ||
      names(key) !== names(russian) ||
      names(key) !== names(english) ||
      pluralForms(key).length > 0 ||
      pluralForms(russian).some(forms => forms !== 3) ||
      pluralForms(english).some(forms => forms !== 2) ||
      // Forms outside of braces are shown as they stand.
      [russian, english].some(text => text.replace(/\{[^{}]*\}/g, '').includes('|')) ||
      key.includes('\n') !== russian.includes('\n') ||
      key.includes('\n') !== english.includes('\n'),
  )
  expect(faults).toEqual([])
})

test('keys write oʻ, gʻ and the tutuq with their own signs, and no key has two translations', () => {
  const seen = new Map<string, string>()
  const faults = rows.filter(([key, forms]) => {
    const before = seen.get(key)
    seen.set(key, forms.join('|'))
    return /[a-z]['’‘`][a-z]/i.test(key) || (before !== undefined && before !== forms.join('|'))
  })
  expect(faults).toEqual([])
})

test.each(Object.keys(markup))('%s loads a row for each of its texts', page => {
  const entry = page.replace('.html', '.ts')
  const modules = [entry, entry.replace('pages/', 'pages/texts/')].flatMap(modulesOf)
  const known = new Set(
    modules.flatMap(path => {
      const module = dictionaries[path.replace('/src/shell/texts', '.')]
      return module ? Object.values(module).flatMap(Object.keys) : []
    }),
  )
  const asked = modules.flatMap(path => keysIn(sources[path] ?? '').map(key => ({ key, path })))
  for (const key of markupTexts(markup[page] ?? '')) if (key !== 'Kelvara') asked.push({ key, path: page })
  expect(asked.flatMap(({ key, path }) => (known.has(key) ? [] : [`${path}: ${key}`]))).toEqual([])
})

/** The module and all that it imports. */
function modulesOf(start: string): string[] {
  const found = new Set([start])
  for (const path of found)
    for (const [, target = ''] of (sources[path] ?? '').matchAll(
      /^(?:import|export|\}) [^;]*?from '(\.[^']+)'/gm,
    )) {
      const full = new URL(`${target}.ts`, `file://${path}`).pathname
      if (full in sources) found.add(full)
    }
  return [...found]
}

/** Records of commands and of kinds of documents and marks have their texts as bare keys. */
const RECORDS = /\b(?:CommandTable|TextCommands|DocumentKind|MarkKind)\b/
const IN_RECORDS = /\b(?:label|short|tip|untitled|missing|newLabel): (['"])((?:\\.|(?!\1).)*)\1/g
const literal = /(?:^|[?:|])\s*(['"`])((?:\\.|(?!\1).)*)\1/gs
const plain = (text: string) => text.replace(/\\n/g, '\n').replace(/\\(.)/g, '$1')

/** The literal keys of the calls, also where a condition chooses between several. */
function keysIn(module: string): string[] {
  const source = module.replace(/^\s*(\/\/|\/?\*).*$/gm, '')
  const called = [...source.matchAll(/\b(?:_t|localName)\(/g)].flatMap(({ index, 0: call }) => {
    const key = callArguments(source.slice(index + call.length))[call === '_t(' ? 0 : 1] ?? ''
    // A key that is put together has its rows where its parts come from.
    return [...key.trim().matchAll(literal)].flatMap(([, , text = '']) =>
      text.includes('${') ? [] : plain(text),
    )
  })
  const bare = RECORDS.test(source) ? [...source.matchAll(IN_RECORDS)] : []
  return [...called, ...bare.map(([, , text = '']) => plain(text)).filter(text => /\p{L}{3}/u.test(text))]
}

/** The arguments of a call, given the text after its opening parenthesis. */
function callArguments(text: string): string[] {
  const found = ['']
  let depth = 0
  for (const [piece] of text.matchAll(/(['"`])(?:\\.|(?!\1).)*\1|./gs)) {
    if (/^[([{]$/.test(piece)) depth++
    else if (/^[)\]}]$/.test(piece) && depth-- === 0) break
    if (piece === ',' && depth === 0) found.push('')
    else found[found.length - 1] += piece
  }
  return found
}

/** The texts of static markup, a line break for each <br>. */
function markupTexts(html: string): string[] {
  const body = html.replace(/\s+/g, ' ').replace(/ ?<br ?\/?> ?/g, '\n')
  const texts = [...body.matchAll(/>([^<]+)<|(?:title|aria-label|placeholder|alt|data-tip)="([^"]+)"/g)]
  return texts
    .map(([, text, attribute]) => (text ?? attribute ?? '').trim())
    .filter(text => /\p{L}/u.test(text))
}
