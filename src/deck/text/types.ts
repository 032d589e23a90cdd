// Formatted text on a slide. Only what differs from the element's role is stored, so a new theme changes the rest.

export interface TextParagraph {
  /** None in an empty paragraph, or one without text that says what its letters will look like. */
  runs: TextRun[]
  align?: 'l' | 'c' | 'r' | 'j'
  list?: 'bullet' | 'number'
  /** 1 to 8; absent: 0. */
  lvl?: number
  /** Instead of the level's own bullet. */
  bu?: string
  /** The colour of bullet or number, when it isn't that of the text. Many themes of files have one. */
  bc?: string
  /** How numbers are written, such as "alphaLcParenR". Absent: "arabicPeriod". */
  num?: string
  /** The first number, when it isn't 1. */
  start?: number
  /** Line spacing: a multiple of the plain one, or exact in pt, which wins. */
  ls?: number
  lh?: number
  /** Space before and after, in pt. */
  sb?: number
  sa?: number
  /** Where the first line and the others begin, in px from the left side of the text. Absent: by level and marker. */
  ind?: [first: number, rest: number]
  /** Where tabs lead, in px from the left side of the text. Absent: an inch apart. */
  tabs?: number[]
}

export interface TextRun {
  /** "\n" breaks the line inside its paragraph. */
  t: string
  b?: boolean
  i?: boolean
  u?: boolean
  s?: boolean
  va?: 'sup' | 'sub'
  /** In pt, in half points. */
  sz?: number
  c?: string
  f?: string
  /** The colour behind the letters. */
  hl?: string
  /** As that of an element. */
  link?: string
  /** The slide's number, whatever the text says. */
  fld?: 'num'
}
