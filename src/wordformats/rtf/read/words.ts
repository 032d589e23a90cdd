// The control words that act on text, paragraphs and tables. Lengths of a file are twips, those of
// the records of formatting points.

import { _t } from '../../../shell/texts/translate'
import type { RunProps, Side } from '../../docx/read/parts/properties'
import type { Revision } from '../../paragraph-html'
import { wordDate } from '../../word-date'
import { lookOfStyle } from './header-tables'
import { forEach, PAGE_WORDS, type Word } from './page-words'
import type { Picture } from './pictures'
import { type Border, newCell, newRow, PLAIN, plainParagraph, type Reading, type ShapeFrame } from './reading'
import { addCharacter, addMarkup, addText, endCell, endParagraph, endRow } from './text'

/** Changes the look of the group: others may still share the record that it had. */
const look =
  (change: (value: number | undefined, reading: Reading) => RunProps): Word =>
  (reading, value) => {
    // Keys that the change gives as undefined still overwrite, which is how nosupersub takes away
    // a raised or lowered position and cf an unknown colour.
    reading.group.look = { ...reading.group.look, ...change(value, reading) }
  }
/**
 * A word without a number arrives as undefined and switches on; only 0 switches off. So b gives b:
 * true, b1 the same, and b0 gives b: false.
 */
const flag = (name: 'b' | 'i' | 'u' | 'strike' | 'caps' | 'smallCaps' | 'vanish'): Word =>
  look(value => ({ [name]: value !== 0 }))

/** The page has one kind of line under and through its text. */
const otherLine =
  (name: 'u' | 'strike'): Word =>
  (reading, value) => {
    // The special kind becomes a plain line, and the loss is noted only when it is switched on:
    // uldb0 ends a line and loses nothing.
    flag(name)(reading, value)
    if (value !== 0) reading.losses.add(_t('ayrim bezaklar'))
  }

/**
 * Signs take the way of all decoded text through addText, so inside a field's instruction they
 * join the instruction, and hidden ones are dropped.
 */
const text =
  (sign: string): Word =>
  reading =>
    addText(reading, sign)

/**
 * Twentieths of a point become points, so 240 gives 12; a word without a number counts as 0.
 */
const points = (value = 0): number => value / 20
/**
 * An index beyond the table gives undefined, and the property is then simply unset. A missing
 * number means entry 0.
 */
const colour = ({ colours }: Reading, value = 0): string | undefined => colours[value]

/**
 * With this value ffres decides nothing, and the box is left to ffdefres.
 */
const AS_USUAL = 25

/**
 * Several entries need their fallback: fs counts half points, and both fs without a number and fs0
 * give 24 / 2 = 12. The number of u is a signed 16-bit one, so -3913 becomes 61623, or 0xF0B7,
 * which lies in the range that addCharacter checks for symbol fonts.
 */
const CHARACTERS: [string, Word][] = [
  ['b', flag('b')],
  ['i', flag('i')],
  ['ul', flag('u')],
  ...forEach(
    'uld uldb ulth ulw uldash uldashd uldashdd ulwave ulthd ulthdash ulldash ulhwave ululdbwave ulthldash ulthdashd ulthdashdd',
    otherLine('u'),
  ),
  ['ulnone', look(() => ({ u: false }))],
  ['strike', flag('strike')],
  ['striked', otherLine('strike')],
  ['caps', flag('caps')],
  ['scaps', flag('smallCaps')],
  ['v', flag('vanish')],
  // Boxes of forms: their state, or that they have the usual one.
  [
    'ffres',
    ({ group }, value) => {
      // A 1 ticks the box, while 0 or no number unticks it explicitly; that is a decision too,
      // which ffdefres can't change afterwards.
      if (group.field && value !== AS_USUAL) group.field.isTicked = value === 1
    },
  ],
  [
    'ffdefres',
    ({ group }, value) => {
      // Fills in the state only while none is set. The two words may come in either order, since
      // ffres assigns outright and replaces what was put here.
      if (group.field) group.field.isTicked ??= value === 1
    },
  ],
  ['super', look(() => ({ va: 'superscript' }))],
  ['sub', look(() => ({ va: 'subscript' }))],
  ['nosupersub', look(() => ({ va: undefined }))],
  ['fs', look(value => ({ sz: (value || 24) / 2 }))],
  ['cf', look((value, reading) => ({ color: colour(reading, value) }))],
  ...forEach(
    'cb highlight chcbpat',
    look((value, reading) => ({ hl: colour(reading, value) })),
  ),
  ['expndtw', look(value => ({ spacing: points(value) || undefined }))],
  // The same in quarters of a point.
  ['expnd', look((value = 0) => ({ spacing: value / 4 || undefined }))],
  [
    'f',
    (reading, value) => {
      // The font is kept twice: its number in the group, by which flush and addCharacter find the
      // code page, and its name in the look, which goes to the pieces. Both have to change
      // together. An unknown number leaves the name undefined.
      const { group, fonts } = reading
      group.font = value
      group.look = { ...group.look, font: fonts.get(value ?? -1)?.name || undefined }
    },
  ],
  [
    'plain',
    ({ group }) => {
      // The shared record itself can be put here because the look words replace a group's look and
      // don't write into it. Without a font of its own the group falls back to the default font
      // when bytes are decoded, and both tracked changes end too.
      group.look = PLAIN
      group.font = undefined
      group.inserted = undefined
      group.deleted = undefined
    },
  ],
  ['u', (reading, value = 0) => addCharacter(reading, value < 0 ? value + 65_536 : value)],
  ['tab', text('\t')],
  ['emdash', text('—')],
  ['endash', text('–')],
  ['lquote', text('‘')],
  ['rquote', text('’')],
  ['ldblquote', text('“')],
  ['rdblquote', text('”')],
  ['bullet', text('•')],
  ['emspace', text('\u2003')],
  ['enspace', text('\u2002')],
  ['line', reading => addMarkup(reading, '<br>')],
  ['chpgn', reading => addMarkup(reading, '<span class="fld" data-f="PAGE">1</span>')],
]

/** Tracked changes: who and when stand in words of their own, behind the one that begins them. */
const revision =
  (place: 'inserted' | 'deleted', change: (value: number, reading: Reading) => Partial<Revision>): Word =>
  (reading, value = 1) => {
    // A 0 doesn't begin a change, but it does complete one that has begun: revauth0 behind revised
    // names authors[0], while a lone revauth0 marks nothing. The record is made anew each time,
    // because pieces already added hold the earlier one and must keep their author and date.
    const { group } = reading
    const kind = place === 'inserted' ? 'ins' : 'del'
    if (value !== 0 || group[place]) group[place] = { kind, ...group[place], ...change(value, reading) }
  }
const isChange =
  (place: 'inserted' | 'deleted'): Word =>
  (reading, value) => {
    // Only an explicit 0 ends the change. Otherwise it begins with nothing but its kind, and an
    // author or date that came earlier in the group stays.
    if (value === 0) reading.group[place] = undefined
    else revision(place, () => ({}))(reading, 1)
  }
const author = (value: number, { authors }: Reading) => ({ author: authors[value] })
const date = (value: number) => ({ date: wordDate(value) })

/**
 * Insertions and deletions have separate places in the group, since text can be both at once;
 * revisionOf then puts the insertion inside the deletion.
 */
const CHANGES: [string, Word][] = [
  ['revised', isChange('inserted')],
  ['revauth', revision('inserted', author)],
  ['revdttm', revision('inserted', date)],
  ['deleted', isChange('deleted')],
  ['revauthdel', revision('deleted', author)],
  ['revdttmdel', revision('deleted', date)],
]

const align =
  (jc: string | undefined): Word =>
  ({ paragraph }) => {
    // Left alignment is stored as undefined, the same as no alignment at all.
    paragraph.jc = jc
  }

/**
 * The kind and leader of a stop come before its position and wait in the tab record until tx takes
 * them. For tqr, tldot, tx9000 the stop is at 450 points, right, with dots. The record is then
 * reset in place, or the next plain tx would inherit them.
 */
const tabStop: Word = ({ paragraph, tab }, value) => {
  paragraph.tabs = [...(paragraph.tabs ?? []), { pos: points(value), ...tab }]
  Object.assign(tab, { al: 'left', lead: undefined })
}
const tabKind =
  (al: string): Word =>
  ({ tab }) =>
    void (tab.al = al)
const leader =
  (lead: string): Word =>
  ({ tab }) =>
    void (tab.lead = lead)

/**
 * The par word leaves the paragraph record as it is, so the next paragraph inherits everything
 * until pard replaces it. Order matters within a paragraph too: sl sets the rule to exact or
 * atLeast, and slmult1 behind it turns that into auto, so sl360 slmult1 ends as 360 with auto. An
 * outline level is stored one higher, because addParagraph takes 0 as none and asks the style
 * instead.
 */
const PARAGRAPHS: [string, Word][] = [
  ['pard', reading => void (reading.paragraph = plainParagraph())],
  ['par', endParagraph],
  [
    'sect',
    reading => {
      // The waiting text must be ended before newPage is set: blocksAt writes the break in front
      // of the next paragraph that it places, and this one still belongs to the old section. With
      // nothing waiting, no empty paragraph is added.
      if (reading.story.pieces.length > 0) endParagraph(reading)
      // The break is only promised here, so that sbknone or sbkcol among the words of the new
      // section can still take it back.
      reading.newPage = reading.story.kind === 'body'
      // The columns and numbers of the section that ends are kept, as the words that follow may
      // change them; blocksAt compares the last numbers kept with the new ones when it writes the
      // break.
      reading.columnsBefore.push(reading.columns)
      reading.numbersBefore.push(reading.numbers)
    },
  ],
  ...forEach('sbknone sbkcol', reading => void (reading.newPage = false)),
  ['ql', align(undefined)],
  ['qc', align('center')],
  ['qr', align('right')],
  ...forEach('qj qd', align('both')),
  ...forEach('li lin', ({ paragraph }, value) => void (paragraph.left = points(value))),
  ...forEach('ri rin', ({ paragraph }, value) => void (paragraph.right = points(value))),
  ['fi', ({ paragraph }, value) => void (paragraph.first = points(value))],
  ['sb', ({ paragraph }, value) => void (paragraph.before = points(value))],
  ['sa', ({ paragraph }, value) => void (paragraph.after = points(value))],
  [
    'sl',
    ({ paragraph }, value = 0) => {
      // A negative height is exact and a positive one a minimum; 0 or no number means no height of
      // its own.
      paragraph.line = Math.abs(value) || undefined
      paragraph.lineRule = value < 0 ? 'exact' : 'atLeast'
    },
  ],
  ['slmult', ({ paragraph }, value) => void (paragraph.lineRule = value ? 'auto' : paragraph.lineRule)],
  [
    's',
    (reading, value) => {
      // The number of the style is noted in any case, since the heading level and the spacing
      // between neighbours depend on it. Its look is merged only where usesStyles is set, which
      // the generator's text can do in addText.
      reading.paragraph.style = value
      const { group } = reading
      if (reading.usesStyles) group.look = { ...group.look, ...lookOfStyle(reading, value) }
    },
  ],
  ['ftnalt', ({ story }) => void (story.isEndnote = story.kind === 'note')],
  ['ls', ({ paragraph }, value) => void (paragraph.list = value)],
  ['ilvl', ({ paragraph }, value = 0) => void (paragraph.ilvl = Math.min(8, Math.max(0, value)))],
  ['outlinelevel', ({ paragraph }, value = 0) => void (paragraph.level = value + 1)],
  ['pagebb', ({ paragraph }, value) => void (paragraph.pbb = value !== 0)],
  ['contextualspace', ({ paragraph }) => void (paragraph.ctx = true)],
  ['keepn', ({ paragraph }, value) => void (paragraph.kwn = value !== 0)],
  ['keep', ({ paragraph }, value) => void (paragraph.kl = value !== 0)],
  ['cbpat', (reading, value) => void (reading.paragraph.shd = colour(reading, value))],
  ['intbl', ({ paragraph }) => void (paragraph.depth ||= 1)],
  ['itap', ({ paragraph }, value = 0) => void (paragraph.depth = value)],
  ['tx', tabStop],
  ['tqr', tabKind('right')],
  ['tqc', tabKind('center')],
  ['tqdec', tabKind('decimal')],
  ['tldot', leader('dot')],
  ['tlmdot', leader('middleDot')],
  ['tlhyph', leader('hyphen')],
  ['tlul', leader('underscore')],
  ['tlth', leader('heavy')],
]

/**
 * The letters are the endings of the border words and of the row padding, as in brdrt, clbrdrt and
 * trpaddt.
 */
const SIDES: readonly [letter: string, side: Side][] = [
  ['t', 'top'],
  ['r', 'right'],
  ['b', 'bottom'],
  ['l', 'left'],
]

/** A border is named first, then described by the words behind it. */
const begin =
  (sides: readonly Side[], place: (reading: Reading) => Partial<Record<Side, Border>>): Word =>
  reading => {
    // A fresh record for each naming word, because the words behind it write into reading.border
    // and would otherwise change the border before. With box all four sides hold this same record,
    // so one brdrw sets them all. The width stays 10 if no brdrw follows.
    reading.border = { kind: '', width: 10 }
    for (const side of sides) place(reading)[side] = reading.border
  }
/**
 * The place is looked up when the word is read, since pard, trowd and cellx put new records there.
 */
const ofParagraph = ({ paragraph }: Reading) => paragraph.borders
const ofCell = ({ row }: Reading) => row.next.borders

const BORDERS: [string, Word][] = [
  ...SIDES.map(([letter, side]): [string, Word] => [`brdr${letter}`, begin([side], ofParagraph)]),
  ['box', begin(['top', 'right', 'bottom', 'left'], ofParagraph)],
  ...SIDES.map(([letter, side]): [string, Word] => [`clbrdr${letter}`, begin([side], ofCell)]),
  // Lines of whole rows stand in their cells too.
  ...forEach('trbrdrt trbrdrr trbrdrb trbrdrl trbrdrh trbrdrv brdrbtw brdrbar chbrdr', reading => {
    // This record is placed nowhere. It catches the kind, width and colour that follow, which
    // would otherwise spoil the paragraph or cell border named last.
    reading.border = { kind: '', width: 0 }
  }),
  ...(
    's th sh db dot dash hair dashsm dashd dashdd triple tnthsg thtnsg tnthtnsg tnthmg thtnmg tnthtnmg tnthlg ' +
    'thtnlg tnthtnlg wavy wavydb dashdotstr emboss engrave inset outset none nil'
  )
    .split(' ')
    .map((kind): [string, Word] => [`brdr${kind}`, ({ border }) => void (border.kind = kind)]),
  ['brdrw', ({ border }, value = 0) => void (border.width = value)],
  ['brsp', ({ border }, value) => void (border.room = value)],
  ['brdrcf', (reading, value) => void (reading.border.colour = colour(reading, value))],
]

/** Programs read and write the upper and the left side of cells the other way round than their names say. */
const ROOMS: [string, Word][] = [
  ...SIDES.map(([letter, side]): [string, Word] => [
    `trpadd${letter}`,
    ({ row }, value = 0) => void (row.room[side] = value),
  ]),
  ...(['top', 'right', 'bottom', 'left'] as const).map((side, index): [string, Word] => [
    `clpad${'lrbt'[index]}`,
    ({ row }, value = 0) => void (row.next.room[side] = value),
  ]),
]

/**
 * Lengths here stay in the units of the file and don't pass through points. Nested cells and rows
 * use at least depth 2, even where no itap gave the paragraph a depth.
 */
const TABLES: [string, Word][] = [
  ['trowd', reading => void (reading.row = newRow())],
  ['trleft', ({ row }, value = 0) => void (row.left = value)],
  ['trgaph', ({ row }, value = 0) => void (row.gap = value)],
  ['trrh', ({ row }, value = 0) => void (row.height = value)],
  ['trqc', ({ row }) => void (row.place = 'center')],
  ['trqr', ({ row }) => void (row.place = 'right')],
  ['trhdr', ({ row }) => void (row.isHeader = true)],
  [
    'cellx',
    ({ row }, value = 0) => {
      // The words of a cell stand before its cellx, so they gather in row.next and are stored with
      // the edge that closes them. A new record must follow, or a merge or ground would pass on to
      // the next cell.
      row.cells.push({ ...row.next, edge: value })
      row.next = newCell()
    },
  ],
  ['clmrg', ({ row }) => void (row.next.fromLeft = true)],
  ['clvmrg', ({ row }) => void (row.next.fromAbove = true)],
  ['clvertalc', ({ row }) => void (row.next.align = 'middle')],
  ['clvertalb', ({ row }) => void (row.next.align = 'bottom')],
  ['clcbpat', (reading, value) => void (reading.row.next.ground = colour(reading, value))],
  ['cell', reading => endCell(reading, 1)],
  ['row', reading => endRow(reading, 1)],
  ['nestcell', reading => endCell(reading, Math.max(2, reading.paragraph.depth))],
  ['nestrow', reading => endRow(reading, Math.max(2, reading.paragraph.depth))],
]

/** Words of text, by their names. Names come from outside, so these are maps and never plain objects. */
export const CHARACTER_WORDS: ReadonlyMap<string, Word> = new Map([...CHARACTERS, ...CHANGES])

/**
 * Where a name stands in more than one of these lists, the later list wins, and the page words
 * come last.
 */
export const LAYOUT_WORDS: ReadonlyMap<string, Word> = new Map([
  ...PARAGRAPHS,
  ...BORDERS,
  ...ROOMS,
  ...TABLES,
  ...PAGE_WORDS,
])

/**
 * These give the field that a number belongs to instead of a function. The type shuts out
 * property, which addText fills with text, and isRead.
 */
export const SHAPE_WORDS: ReadonlyMap<string, Exclude<keyof ShapeFrame, 'property' | 'isRead'>> = new Map([
  ['shpleft', 'left'],
  ['shptop', 'top'],
  ['shpright', 'right'],
  ['shpbottom', 'bottom'],
  ['shpwr', 'wrap'],
])

type PictureWord = (picture: Picture, value: number) => void

/**
 * A scale of 0 is read as 100, so that a picture doesn't shrink to nothing. The crop is ordered
 * left, top, right, bottom.
 */
export const PICTURE_WORDS: ReadonlyMap<string, PictureWord> = new Map<string, PictureWord>([
  ['pngblip', picture => void (picture.type = 'png')],
  ['jpegblip', picture => void (picture.type = 'jpeg')],
  ['emfblip', picture => void (picture.type = 'drawing')],
  ['wmetafile', picture => void (picture.type = 'drawing')],
  ['dibitmap', picture => void (picture.type = 'bitmap')],
  ['picwgoal', (picture, value) => void (picture.width = value)],
  ['pichgoal', (picture, value) => void (picture.height = value)],
  ['picscalex', (picture, value) => void (picture.scaleX = value || 100)],
  ['picscaley', (picture, value) => void (picture.scaleY = value || 100)],
  ['piccropl', ({ crop }, value) => void (crop[0] = value)],
  ['piccropt', ({ crop }, value) => void (crop[1] = value)],
  ['piccropr', ({ crop }, value) => void (crop[2] = value)],
  ['piccropb', ({ crop }, value) => void (crop[3] = value)],
])
