// A theme: everything that a deck's slides get their look from.

export interface DeckTheme {
  key: string
  /** As stored and as files name it. */
  name: string
  /** What the user reads, where it isn't the translated name. */
  label?: string
  bg: ThemeBackground
  /** Under every slide's elements. */
  deco: Decoration[]
  fonts: { title: string; body: string }
  colors: ThemeColors
  /** The colours of the file that the theme came with. */
  scheme?: ColorScheme
}

/** One colour, or two with a gradient from the first to the second. */
export interface ThemeBackground {
  c1: string
  c2?: string
  /** 0 runs from left to right, 90, which is meant when it is absent, from top to bottom. */
  ang?: number
}

/** Its place is given in fractions of the slide and may reach past the edge. */
export interface Decoration {
  s: 'rect' | 'ellipse'
  x: number
  y: number
  w: number
  h: number
  fill: string
  /** Opacity; 1 when absent. */
  a?: number
}

export interface ThemeColors {
  title: string
  text: string
  /** Subtitles and footers. */
  muted: string
  /** Fills of new shapes, table headers, the first colour of a chart; then its second. */
  accent: string
  accent2: string
  /** Text on the accent. */
  onAccent: string
  tableBody: string
  /** Every other row of a table. */
  tableAlt: string
  tableLine: string
}

export type ColorScheme = Partial<
  Record<
    | 'dk1'
    | 'lt1'
    | 'dk2'
    | 'lt2'
    | 'accent1'
    | 'accent2'
    | 'accent3'
    | 'accent4'
    | 'accent5'
    | 'accent6'
    | 'hlink'
    | 'folHlink',
    string
  >
>
