// Fields, by the codes that Word has for them. Text that a file says is fixed is text.

import { attr, deep, kids } from '../../office/open-document/xml'
import type { XmlElement } from '../../office/plain-tree'
import type { Odt } from './odt'

/**
 * Fields whose code needs nothing but a name.
 */
const PLAIN = new Map([
  ['page-count', 'NUMPAGES'],
  ['title', 'TITLE'],
  ['subject', 'SUBJECT'],
  ['keywords', 'KEYWORDS'],
  ['description', 'COMMENTS'],
  ['initial-creator', 'AUTHOR'],
  ['author-name', 'AUTHOR'],
  ['creator', 'LASTSAVEDBY'],
  ['file-name', 'FILENAME'],
  ['word-count', 'NUMWORDS'],
  ['character-count', 'NUMCHARS'],
  ['editing-cycles', 'REVNUM'],
])

/**
 * Day and time of one event share a code; the picture behind `\@` decides which of them is seen.
 */
const TIMES = new Map([
  ['date', 'DATE'],
  ['time', 'TIME'],
  ['modification-date', 'SAVEDATE'],
  ['modification-time', 'SAVEDATE'],
  ['creation-date', 'CREATEDATE'],
  ['creation-time', 'CREATEDATE'],
  ['print-date', 'PRINTDATE'],
  ['print-time', 'PRINTDATE'],
])

/**
 * Word tells small from capital numbers by the case of the word itself, so the spelling here
 * matters.
 */
const NUMBERS = new Map([
  ['i', 'roman'],
  ['I', 'ROMAN'],
  ['a', 'alphabetic'],
  ['A', 'ALPHABETIC'],
  ['1', 'Arabic'],
])

/** What a reference says of its place, as the switch of its field; `undefined` stands for the text itself. */
const FORMS = new Map([
  ['text', ''],
  ['page', ''],
  ['chapter', ' \\r'],
  ['number', ' \\r'],
  ['number-no-superior', ' \\n'],
  ['number-all-superior', ' \\w'],
  ['direction', ' \\p'],
])

/** Undefined for what is only text. */
export function codeOf(odt: Odt, field: XmlElement): string | undefined {
  const { localName } = field
  // Comes before everything else: a fixed date turned into a field would change when fields are
  // updated.
  if (attr(field, 'fixed') === 'true') return undefined
  const plain = PLAIN.get(localName)
  if (plain) return plain
  const time = TIMES.get(localName)
  if (time) {
    const picture = pictureOf(odt, attr(field, 'data-style-name'))
    // Without a picture the whole field stays text, so that its date isn't shown in a form that
    // the file didn't ask for.
    return picture && `${time} \\@ "${picture}"`
  }
  const format = NUMBERS.get(attr(field, 'num-format') ?? '')
  switch (localName) {
    case 'page-number':
      // Arabic numbers need no switch; small Roman ones give `PAGE \* roman`.
      return format && format !== 'Arabic' ? `PAGE \\* ${format}` : 'PAGE'
    case 'sequence': {
      // A space would end the name within the code, so other signs than letters, digits and
      // underscores are replaced: `My table` becomes `My_table`.
      const name = (attr(field, 'name') ?? '').replace(/[^\p{L}\p{N}_]/gu, '_')
      return name && `SEQ ${name} \\* ${format ?? 'Arabic'}`
    }
    case 'chapter':
      return chapterOf(field)
    case 'bookmark-ref':
      return referenceTo(odt.references.nameOf('bookmark', attr(field, 'ref-name')), field)
    case 'reference-ref':
      return referenceTo(odt.references.nameOf('reference-mark', attr(field, 'ref-name')), field)
    case 'sequence-ref': {
      const form = attr(field, 'reference-format') ?? 'value'
      // A caption has a name for each form of reference, because each form points at another
      // stretch of it. The form is part of the key.
      const name = odt.references.nameOf(`caption ${form}`, attr(field, 'ref-name'))
      return name && `${form === 'page' ? 'PAGEREF' : 'REF'} ${name} \\h`
    }
    case 'note-ref': {
      const name = odt.references.nameOf('note', attr(field, 'ref-name'))
      return (
        name && (attr(field, 'reference-format') === 'page' ? `PAGEREF ${name} \\h` : `NOTEREF ${name} \\h`)
      )
    }
    default:
      // Fields not named above keep the text that they show.
      return undefined
  }
}

function referenceTo(name: string | undefined, field: XmlElement): string | undefined {
  // The form `number` gives `REF name \r \h`, and `page` gives `PAGEREF name \h`. Two entries of
  // `FORMS` are empty strings, so the test has to be for `undefined`; a form not listed there
  // leaves text.
  const form = attr(field, 'reference-format') ?? 'page'
  const more = FORMS.get(form)
  return name === undefined || more === undefined
    ? undefined
    : `${form === 'page' ? 'PAGEREF' : 'REF'} ${name}${more} \\h`
}

/** The heading in force on the page; its level is the style that Word looks for. */
function chapterOf(field: XmlElement): string | undefined {
  const level = attr(field, 'outline-level') ?? '1'
  const display = attr(field, 'display') ?? 'name'
  if (display === 'name') return `STYLEREF ${level}`
  // Displays that join number and name have no single switch, and stay text.
  return /^(plain-)?number$/.test(display) ? `STYLEREF ${level} \\n` : undefined
}

/**
 * Case matters: M is the month, m the minute. A long month in words is `MMM` plus `M`, a short one
 * in digits just `M`. Words between the parts are put in quotes, lest their letters be read as
 * parts.
 */
const PARTS = new Map<string, (part: XmlElement, isLong: boolean) => string>([
  ['day', (_, isLong) => (isLong ? 'dd' : 'd')],
  ['month', (part, isLong) => (attr(part, 'textual') === 'true' ? 'MMM' : 'M') + (isLong ? 'M' : '')],
  ['year', (_, isLong) => (isLong ? 'yyyy' : 'yy')],
  ['day-of-week', (_, isLong) => (isLong ? 'dddd' : 'ddd')],
  ['hours', (_, isLong) => (isLong ? 'HH' : 'H')],
  ['minutes', (_, isLong) => (isLong ? 'mm' : 'm')],
  ['seconds', (_, isLong) => (isLong ? 'ss' : 's')],
  ['am-pm', () => 'AM/PM'],
  [
    'text',
    ({ textContent }) => (/[a-z]/i.test(textContent ?? '') ? `'${textContent}'` : (textContent ?? '')),
  ],
])

/** A date or time as its style writes it; nothing for a style with more in it than a field can say. */
function pictureOf({ file }: Odt, name: string | undefined): string | undefined {
  // Styles of the content go before those of the styles part where both have the name.
  const style = [file.content, file.styles]
    .flatMap(root => [...deep(root, 'date-style'), ...deep(root, 'time-style')])
    .find(one => attr(one, 'name') === name)
  // These children tell looks and conditions and write nothing, so they must not count as unknown
  // parts.
  const parts = kids(style).filter(({ localName }) => !/^(text-properties|map)$/.test(localName))
  const written = parts.map(part => PARTS.get(part.localName)?.(part, attr(part, 'style') === 'long'))
  // One part without an entry in `PARTS` spoils the whole picture, as a date with a gap would
  // mislead. Double quotes are removed because the picture itself stands between them. Long day,
  // month and year with dots give `dd.MM.yyyy`.
  return written.length > 0 && !written.includes(undefined) ? written.join('').replaceAll('"', '') : undefined
}
