// The vocabulary of the document's HTML: the elements, classes, attributes and style properties that mean
// something in a document, each list standing once. The sanitiser reduces foreign HTML to it, readers and
// writers of files speak it, and the document style sheet draws it. Element names are in lower case.

export { ELEMENTS } from './pieces'

const words = (text: string): ReadonlySet<string> => new Set(text.split(' '))

/** Foreign elements whose content is no text of the document: they go with everything inside them. */
export const DROPPED_ELEMENTS = words(
  'script style meta link title head iframe object embed svg math noscript template button input select ' +
    'textarea form',
)

export const CLASSES = [
  'page-break',
  // Tables: without borders; with borders of the cells' own
  'nb',
  'dx',
  'title',
  'caption',
  'txbx',
  // Tabs, and tabs in underlined text
  'tab',
  'ul',
  // Multilevel list
  'ml',
  // Paragraphs: keep with next, keep lines together, page break before
  'kwn',
  'kl',
  'pbb',
  'fn-ref',
  'en-ref',
  'notes',
  'fn-area',
  'en-area',
  'fn-body',
  'en-body',
  'cmt',
  'cmt-store',
  'cmt-data',
  'toc',
  'toc-title',
  'toc-empty',
  'toc-1',
  'toc-2',
  'toc-3',
  'toc-4',
  'toc-5',
  'toc-6',
  'toc-7',
  'toc-8',
  'toc-9',
  'toc-t',
  'toc-n',
  // Caption number, computed field, mail-merge field
  'seq',
  'fld',
  'mf',
  // Equation
  'eq',
  // Pictures that stand apart from the text, over it or behind it
  'apart',
  'behind',
] as const

export type DocumentClass = (typeof CLASSES)[number]

const pieces = words('page-break notes fn-ref en-ref toc seq fld cmt-store mf tab eq')
const noteTexts = words('fn-body en-body')

/**
 * The value of `contenteditable` that classes bring with them: most of the editor's own elements are one piece
 * for the caret, and the text of a note is editable inside its area.
 */
export function editability(classes: readonly string[]): 'true' | 'false' | undefined {
  if (classes.some(name => noteTexts.has(name))) return 'true'
  return classes.some(name => pieces.has(name)) ? 'false' : undefined
}

/** In the order in which they are written. */
export const STYLE_PROPERTIES = [
  'float',
  'font-weight',
  'font-style',
  'text-decoration',
  'text-decoration-line',
  'color',
  'background-color',
  'font-size',
  'font-family',
  'text-align',
  'margin-left',
  'margin-right',
  'text-indent',
  'line-height',
  'vertical-align',
  'width',
  'height',
  'margin-top',
  'margin-bottom',
  'text-transform',
  'font-variant',
  'letter-spacing',
  'border-top',
  'border-right',
  'border-bottom',
  'border-left',
  'padding',
  'padding-top',
  'padding-right',
  'padding-bottom',
  'padding-left',
  'table-layout',
  'object-view-box',
  'list-style-position',
  'transform',
] as const

/** How the number of a clause looks where it doesn't look like its text. */
export const NUMBER_LOOKS: ReadonlyMap<string, RegExp> = new Map([
  ['--number-weight', /^(bold|normal)$/],
  ['--number-style', /^(italic|normal)$/],
  ['--number-color', /^#[\da-f]{6}$/i],
  ['--number-size', /^[\d.]{1,6}pt$/],
])

/** The size of the mark at the end of a paragraph, where it makes the last line higher than its letters do. */
export const END_SIZE = '--end-size'

export type StyleProperty = (typeof STYLE_PROPERTIES)[number]

const boxes = words('td th p h1 h2 h3 h4 h5 h6 div blockquote ol ul li')

/** The elements on which a property means something; a property that isn't here does on all. */
export const STYLE_ELEMENTS: Readonly<Partial<Record<StyleProperty, ReadonlySet<string>>>> = {
  float: words('img'),
  transform: words('img'),
  width: words('img td th table col'),
  height: words('img tr td th'),
  'border-top': boxes,
  'border-right': boxes,
  'border-bottom': boxes,
  'border-left': boxes,
  padding: boxes,
  'padding-top': boxes,
  'padding-right': boxes,
  'padding-bottom': boxes,
  'padding-left': boxes,
}

export const FIELD_KINDS = ['PAGE', 'NUMPAGES', '=SUM(ABOVE)', '=SUM(LEFT)'] as const
export type FieldKind = (typeof FIELD_KINDS)[number]

/** An attribute of the document and the form its value has. Links and colours have filters of their own. */
export interface AttributeRule {
  readonly name: string
  readonly elements: ReadonlySet<string>
  readonly form: RegExp
  /** Longer values are cut. */
  readonly limit?: number
}

const anything = /./s
/** A name of what a file says, and one of what was there before somebody changed it: former-looks.ts */
const OWN_WORDS = /^[\da-f]{1,8}(-[\da-f]{1,8})?$/
const commentId = /^c[\w-]{1,40}$/
const revisions = words('ins del div')
const clauses = words('p h1 h2 h3 h4 h5 h6')

/** In the order in which they are written. `href` of links is the one attribute beside these. */
export const ATTRIBUTES: readonly AttributeRule[] = [
  { name: 'src', elements: words('img'), form: /^(data:image\/|https?:|blob:)/i },
  // A picture that waits on the web until the user wants it
  { name: 'data-web', elements: words('img'), form: /^https?:/i },
  { name: 'alt', elements: words('img'), form: anything, limit: 2000 },
  { name: 'colspan', elements: words('td th'), form: anything },
  { name: 'rowspan', elements: words('td th'), form: anything },
  { name: 'type', elements: words('ol'), form: anything },
  // Paragraphs with a number of their own: clauses.ts
  { name: 'data-list', elements: clauses, form: /^[\w-]{1,40}$/ },
  { name: 'data-level', elements: clauses, form: /^[0-8]$/ },
  { name: 'data-starts', elements: clauses, form: /^\d{1,5}( \d{1,5}){0,8}$/ },
  { name: 'data-anew', elements: clauses, form: /^[\w-]{1,40}:\d{1,5}$/ },
  { name: 'data-under', elements: clauses, form: /^[0-8]$/ },
  { name: 'data-gap', elements: clauses, form: /^(space|none)$/ },
  // Their numbers end where others begin.
  { name: 'data-side', elements: clauses, form: /^right$/ },
  // What stands before them, and before list items where the editor has no such sign: "1-modda."
  { name: 'data-num', elements: words('p h1 h2 h3 h4 h5 h6 ol ul'), form: anything, limit: 100 },
  { name: 'start', elements: words('ol'), form: anything },
  // The language that a file gives its text; other text is marked by its script when it is written.
  {
    name: 'lang',
    elements: words('p h1 h2 h3 h4 h5 h6 li div blockquote td th span'),
    form: /^[a-z]{2,3}(-[a-z\d]{2,8})*$/i,
  },
  { name: 'data-tabs', elements: words('p h1 h2 h3 h4 h5 h6 li div blockquote'), form: /^[\d.:;a-z]+$/i },
  { name: 'data-crop', elements: words('img'), form: /^[\d.,]+$/ },
  // The chart of a file that the drawing shows
  { name: 'data-chart', elements: words('img'), form: /^[\da-f]{1,8}$/ },
  // The embedded object or the diagram
  { name: 'data-kept', elements: words('img'), form: /^[\da-f]{1,8}$/ },
  // The section of a file that ends with a page break, or with a paragraph on the same page
  { name: 'data-section', elements: words('div p h1 h2 h3 h4 h5 h6 li blockquote'), form: /^[\da-f]{1,8}$/ },
  // Not the text above ends the page there: the paragraph below begins one, has the break before its text, or goes on from above.
  // A text box with it stands before the text of the paragraph above.
  { name: 'data-before', elements: words('div'), form: /^(1|text|within)$/ },
  // Pages and notes behind a page break are counted by themselves: BEGINS_ANEW in pieces.ts
  { name: 'data-counts', elements: words('div'), form: /^anew$/ },
  // How a section of a file numbers the pages behind its break: the signs, as the first of them looks, and where they begin
  { name: 'data-numbers', elements: words('div'), form: /^[10aAiIаА](:\d{1,5})?$/ },
  { name: 'data-fn', elements: words('sup div'), form: /^(fn|en)[\w-]{1,40}$/ },
  // A large first letter, which its file has in a frame beside the text
  { name: 'data-drop', elements: words('span'), form: OWN_WORDS },
  // A note with a sign of its own, which isn't counted
  { name: 'data-mark', elements: words('sup div'), form: /^[^"<>]{1,10}$/ },
  { name: 'data-bm', elements: words('p h1 h2 h3 h4 h5 h6'), form: /^_+(Toc|RefHeading)\w{1,60}$/ },
  // The style with which a paragraph came from its file
  { name: 'data-style', elements: words('p h1 h2 h3 h4 h5 h6 li blockquote'), form: /^[^"<>]{1,80}$/ },
  // Bookmarks, fields and controls of a file around the text: file-marks.ts
  { name: 'value', elements: words('data'), form: /^(#.|[\da-f]{1,8}:[a-z]+\d+(\+\d+)?$)/i, limit: 200 },
  // Empty paragraphs behind a table that a file has there and nobody sees: what it says of them, and their styles
  { name: 'data-behind', elements: words('table'), form: /^[\da-f-]{1,17}:[\w-]*( [\da-f-]{1,17}:[\w-]*)*$/ },
  // The same in the rows into which a merged cell reaches, with what is said of the cell there
  {
    name: 'data-below',
    elements: words('td th'),
    form: /^[\da-f-]{1,17}(\/[\da-f-]{1,17}:[\w-]*)*( [\da-f-]{1,17}(\/[\da-f-]{1,17}:[\w-]*)*)*$/,
  },
  // A page break that has a paragraph of its own in its file: what that says of it, and its style
  { name: 'data-alone', elements: words('div'), form: /^[\da-f-]{1,17}:[\w-]*$/ },
  // A row that counts as a header row for its file and not for the page, or the other way round
  { name: 'data-head', elements: words('tr'), form: /^[01]$/ },
  // What a file says of a paragraph or table, and of letters, where that is more than is shown
  {
    name: 'data-own',
    elements: words('p h1 h2 h3 h4 h5 h6 li blockquote div table tr td th'),
    form: OWN_WORDS,
  },
  {
    name: 'data-letters',
    elements: words('p h1 h2 h3 h4 h5 h6 li blockquote span'),
    form: OWN_WORDS,
  },
  // What a cross reference says of the place with this name: a number, a text or a page
  { name: 'data-ref', elements: words('data'), form: /^[nrwtp] [^\s"<>]{1,100}$/ },
  {
    name: 'data-in',
    elements: words('p h1 h2 h3 h4 h5 h6 li blockquote div table tr td th'),
    form: /^[\da-f]{1,8}:[a-z]+\d+( [\da-f]{1,8}:[a-z]+\d+)*$/i,
  },
  { name: 'data-hint', elements: words('data p h1 h2 h3 h4 h5 h6 li blockquote tr td th'), form: /^1$/ },
  // The drawing of a file that the picture is, and how it stood on the page at first
  { name: 'data-own', elements: words('img'), form: /^[\da-f]{1,8} \d+\/\d+( [\w.,:%()-]+){4}$/ },
  // A line that only pictures have: above or below the paragraph to which they belong, or all of it
  { name: 'data-line', elements: words('p h1 h2 h3 h4 h5 h6 li blockquote'), form: /^(above|below|here)$/ },
  { name: 'data-levels', elements: words('div'), form: /^[1-6]$/ },
  { name: 'data-mf', elements: words('span'), form: /^[^"<>\\]{1,60}$/ },
  { name: 'data-cid', elements: words('span div'), form: commentId },
  { name: 'data-a', elements: revisions, form: anything, limit: 100 },
  { name: 'data-d', elements: revisions, form: /^[\dT:.Z+-]{4,40}$/ },
  // Half of a move, as its file calls it: the name of the move, and a checksum of what was moved
  { name: 'data-move', elements: words('ins del'), form: /^[\da-f]{1,8}:[\da-f]{1,8}$/ },
  // The change reaches over the end of its paragraph.
  { name: 'data-end', elements: words('ins del'), form: /^1$/ },
  { name: 'data-p', elements: words('div'), form: commentId },
  { name: 'data-done', elements: words('div'), form: /^1$/ },
  { name: 'data-seq', elements: words('span'), form: /^[^\s"<>\\]{1,40}$/ },
  { name: 'data-f', elements: words('span'), form: /^(PAGE|NUMPAGES|=SUM\((ABOVE|LEFT)\))$/ },
  // How the file of a field wants its result written: \# "0,00"
  {
    name: 'data-how',
    elements: words('span'),
    form: /^\\[*#@bf]\s*("[^"<>\\]*"|[^\s"<>\\]+)( \\[*#@bf]\s*("[^"<>\\]*"|[^\s"<>\\]+))*$/,
  },
  { name: 'color', elements: words('font'), form: anything },
  { name: 'face', elements: words('font'), form: anything },
]

const kept: ReadonlySet<string> = new Set(CLASSES)
export const isDocumentClass = (name: string): name is DocumentClass => kept.has(name)
