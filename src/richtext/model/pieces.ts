// What each element of a text is. This is the one table of it: the vocabulary, the tools that change text and the
// readers and writers of files all ask here whether something is a block, a frame around blocks or a piece of a line.

const KINDS = {
  /** Blocks that hold lines of text. */
  paragraph: 'p h1 h2 h3 h4 h5 h6 pre blockquote li',
  /** A block like these. With a class it is something of its own: contents, a note, a page break. */
  box: 'div',
  /** Blocks without lines of their own. */
  frame: 'ul ol table hr',
  tablePart: 'caption colgroup col thead tbody tfoot tr td th',
  /** Say only how their text looks. */
  look: 'b strong i em u s strike sub sup font mark code span',
  /** Stand in the line like these, and mean something: links, tracked changes, and what a file marks: file-marks.ts */
  mark: 'a ins del data',
  /** Stand in the line and hold no text. */
  single: 'img br',
} as const

type Kind = keyof typeof KINDS

const selector = (...kinds: Kind[]): string => kinds.map(kind => KINDS[kind].replaceAll(' ', ',')).join(',')

export const ELEMENTS: ReadonlySet<string> = new Set(Object.values(KINDS).join(' ').split(' '))

/** Selectors. Each is a list, so `:is(...)` is needed around them inside a longer one. */
export const PARAGRAPHS: string = selector('paragraph')
/** Paragraphs, and boxes that are nothing but paragraphs. */
export const PLAIN_BLOCKS = `${PARAGRAPHS},div:not([class])`
/** The text of a note, which its paragraphs stand in. */
export const NOTE_TEXTS = '.fn-body,.en-body'
/** What alignment, spacing and styles are given to. */
export const BLOCK_SEL = `${PARAGRAPHS},div:not(.page-break,.notes,${NOTE_TEXTS})`
export const BLOCKS: string = selector('paragraph', 'box', 'frame')
export const CELLS = 'td,th'
export const TABLE_PARTS: string = selector('tablePart')
export const LISTS = 'ul,ol'
export const INLINE: string = selector('look', 'mark')
/** Elements that only dress their text. With a class, marks of notes, tabs and fields are pieces of the text. */
export const LOOKS: string = KINDS.look
  .split(' ')
  .map(name => (name === 'span' || name === 'sup' ? `${name}:not([class])` : name))
  .join(',')
/** What counts as content without having text. */
export const PIECES = 'img,hr,table,sup[class],span[class],div[class]'
/** Part the text, and go as a whole. */
export const BREAKS = 'hr,.page-break'
/** Behind it pages and notes are counted anew, as in letters to many people that stand in one document. */
export const BEGINS_ANEW = '.page-break[data-counts]'
/** Behind these, pages are counted in another way: anew, or in other signs. */
export const COUNTS_PAGES = `${BEGINS_ANEW},.page-break[data-numbers]`
/** Texts of their own: a deletion never joins what stands on both sides of their edge. */
export const ROOMS = `${CELLS},caption,.txbx,.toc,.notes,${NOTE_TEXTS},.cmt-store`

const inline: ReadonlySet<string> = new Set(INLINE.split(','))

/** Dresses or marks text within a line, so words go on through it. */
export const isInline = (node: Node): boolean => node instanceof Element && inline.has(node.localName)
export const isBlock = (node: Node | null | undefined): node is Element =>
  node instanceof Element && node.matches(BLOCKS)
