// What the tools of a sheet leave on it: its filter, rules, pivot tables and print settings. Plain data like the rest of
// the workbook; charts have their own model (`charts/chart-model.ts`). A flag that is absent means no.

// --- Filter

export interface FilterState {
  /** The header row. */
  r: number
  c1: number
  c2: number
  /** The last row when the filter was set, or that of its file. It also reaches as far as its table does now. */
  last?: number
  /**
   * The rows that a file's filter hides, where its criteria would hide others today. They stay as they are until somebody
   * filters anew.
   */
  left?: Record<string, true>
  /** By column of the sheet: the shown texts that are left out; an empty text stands for empty cells. */
  ex: Record<string, string[]>
  /** By column of the sheet. */
  cond?: Record<string, FilterCondition>
  /** Columns whose button a file hides. */
  noButton?: Record<string, true>
  /** What only other programs can judge, such as colours and icons. */
  judged?: JudgedElsewhere
  /** Columns of a file that aren't turned into `ex` and `cond` yet. */
  _x?: FileFilterColumn[]
}

/** The rows stay hidden as another program left them, until its criteria are cleared. */
export interface JudgedElsewhere {
  rows: Record<string, true>
  /** By column of the sheet: the criteria as their file has them, with the formats that they name. */
  columns: Record<string, FileWords>
}

export type FilterOperator =
  | ('eq' | 'ne' | 'gt' | 'ge' | 'lt' | 'le')
  | ('begins' | 'ends' | 'contains' | 'notContains' | 'blank' | 'notBlank')

export type FilterCondition =
  /** With `or` one of both comparisons is enough. */
  | { op: FilterOperator; v: string; op2?: FilterOperator; v2?: string; or?: true }
  /** So many of the largest, or of the smallest; `pct` counts in percent. */
  | { top: true; n: number; bottom?: true; pct?: true }
  | { avg: 'above' | 'below' }

/** What a file says, in its own words, with the formats that it names by their numbers. */
export interface FileWords {
  xml: string
  formats?: Record<string, string>
}

/** What a column keeps. `dates` are the beginnings of moments: "2026", "2026-03" or "2026-03-15T09". */
export interface FilterChoices {
  include: string[]
  blank?: true
  dates?: string[]
}

/** A column of a file's filter; `id` counts from the first column of the filter. */
export type FileFilterColumn = { id: number; words?: FileWords } & (
  | FilterChoices
  /** The rows that were hidden tell what was left out, unless the choices explain them. */
  | { hidden: number[]; choices?: FilterChoices | undefined }
  /** `op` as the file names it. */
  | { custom: { op: string; v: string }[]; and?: true }
  | { top: { n: number; bottom?: true; pct?: true } }
  | { dyn: string }
)

// --- Conditional formats and validation

/** What conditional formats change in a cell; absent keys leave the cell's own style. */
export interface RuleLook {
  bg?: string
  fc?: string
  b?: boolean
  i?: boolean
  u?: boolean
  st?: boolean
  /** Number-format code. */
  nf?: string
  /** A data bar from the left edge. */
  bar?: { pct: number; color: string }
  /** The icon of a set at the left edge; the first one stands for the smallest numbers. */
  icon?: { set: IconSet; index: number }
  /** Only bar or icon are shown, not the value. */
  bare?: true
}

/** Comparisons of both kinds of rules, named as in workbook files. */
export type RuleOperator =
  | ('greaterThan' | 'lessThan' | 'greaterThanOrEqual' | 'lessThanOrEqual')
  | ('equal' | 'notEqual' | 'between' | 'notBetween')

export type CfType =
  | ('cellIs' | 'expression' | 'top10' | 'aboveAverage' | 'duplicateValues' | 'uniqueValues')
  | ('containsText' | 'notContainsText' | 'beginsWith' | 'endsWith' | 'timePeriod')
  | ('containsBlanks' | 'notContainsBlanks' | 'containsErrors' | 'notContainsErrors')
  | ('colorScale' | 'dataBar' | 'iconSet')
  /** Not evaluated: `raw` goes back to the file. */
  | 'other'

/** Named as in workbook files; the digit is the number of icons. */
export type IconSet =
  | ('3Arrows' | '3ArrowsGray' | '3Flags' | '3TrafficLights1' | '3TrafficLights2' | '3Signs')
  | ('3Symbols' | '3Symbols2' | '4Arrows' | '4ArrowsGray' | '4RedToBlack' | '4Rating' | '4TrafficLights')
  | ('5Arrows' | '5ArrowsGray' | '5Rating' | '5Quarters')
  | LaterIconSet

/** Files have these in an extension. */
export type LaterIconSet = '3Stars' | '3Triangles' | '5Boxes'

export type CfPeriod =
  | ('today' | 'yesterday' | 'tomorrow' | 'last7Days' | 'thisWeek' | 'lastWeek' | 'nextWeek')
  | ('thisMonth' | 'lastMonth' | 'nextMonth')

/** A threshold of a scale, a bar or icons. Other kinds of files count as the lowest or the highest. */
export interface CfThreshold {
  t: 'min' | 'max' | 'num' | 'percent' | 'percentile' | 'formula' | 'autoMin' | 'autoMax'
  /** A number or a formula. */
  v?: string
  /** The icon begins above the threshold, not at it. */
  above?: true
}

/**
 * One conditional format; the first in the list is the strongest. Formulas have no "=" and are written for the first
 * cell of `sqref`.
 */
export interface CfRule {
  /** Ranges parted by spaces: "A1:B5 D3", also whole columns: "A:C". */
  sqref: string
  type: CfType
  op?: RuleOperator
  f?: string[]
  style?: Omit<RuleLook, 'bar' | 'icon' | 'bare'>
  /** The same in the words of its file, which say more: frames, patterns, other fonts. */
  look?: string
  cfvo?: CfThreshold[]
  /** Two or three of a colour scale; the first one is that of a data bar. */
  colors?: string[]
  icons?: IconSet
  /** The icons the other way round. */
  reversed?: true
  /** Of a bar or icons: the value isn't shown. */
  bare?: true
  /** How long the shortest and the longest bar are, in percent of the cell. */
  lengths?: [shortest: number, longest: number]
  /** Of the first or last: how many; 10 when absent. */
  rank?: number
  percent?: true
  bottom?: true
  /** Below the average; `eq` takes the average in. */
  below?: true
  eq?: true
  /** So many standard deviations away from the average. */
  deviations?: number
  text?: string
  period?: CfPeriod
  /** No later rule is considered for a cell that this one matches. */
  stop?: true
  raw?: string
  /** What a file says more of a bar: its frame, its colours below zero. */
  later?: string
}

/** What may be typed into cells. `sqref` and formulas as in `CfRule`. */
export interface DvRule {
  sqref: string
  type: 'list' | 'whole' | 'decimal' | 'date' | 'time' | 'textLength' | 'custom' | 'any'
  /** "between" when absent. */
  op?: RuleOperator
  f1?: string
  f2?: string
  blank?: true
  /** A list without its button. */
  noDrop?: true
  showErr?: true
  /** "stop" when absent. */
  errorStyle?: 'stop' | 'warning' | 'information'
  errorTitle?: string
  error?: string
  showPrompt?: true
  promptTitle?: string
  prompt?: string
  /** How keyboards for Asian scripts write there, in the word of the file. */
  ime?: string
}

// --- Pivot tables

/** Fields are columns counted from the first one of the source. */
export interface PivotDefinition {
  /** The source with its sheet: "Varaq1!A1:D100"; its first row is the last one of the heading. */
  src: string
  row: number
  col?: number | null
  val: number
  /** "SUM" when absent. */
  fn?: 'SUM' | 'COUNT' | 'AVERAGE' | 'MAX' | 'MIN'
  /** The source was a whole table: rows that are added to it belong to the source. */
  grows?: true
  /** What tells the records from totals between them: by field, a condition that only records meet. */
  only?: (readonly [field: number, condition: string])[]
  /** The first cell of the output on its sheet; "A1" when absent. */
  at?: string
  /** How many rows and columns the last output had. */
  size?: { h: number; w: number }
}

// --- Printing

export interface SheetPrintSettings {
  /** Absent: landscape when the table is too wide for a page. */
  land?: boolean
  /** The number of the paper in workbook files; 9 (A4) when absent. */
  paper?: number
  /** Fits the table to so many pages across and down; 0 down is as many as needed. */
  fit?: boolean
  fitW?: number
  fitH?: number
  /** In percent. */
  scale?: number
  /** In inches. */
  margins?: Partial<Record<'left' | 'right' | 'top' | 'bottom' | 'header' | 'footer', number>>
  /** Rows at the top of every page, counted from 1: "1:2". */
  titleRows?: string
  /** "A1:F40". */
  area?: string
  /** Left, centre and right, with codes such as &P for the page. */
  header?: PageTexts
  footer?: PageTexts
  grid?: boolean
  /** Centred across the page. */
  hc?: boolean
  heads?: boolean
}

export interface PageTexts {
  l?: string
  c?: string
  r?: string
}
