// All volumes together. Only the script on demand and the tests read them: they are large.
import { abToAr } from './a-c/ab-ar'
import { asToAv } from './a-c/as-av'
import { furtherArgumentNames } from './further-argument-names'
import type { FormulaHelp, HelpRecord } from './record'

const records: Readonly<Record<string, HelpRecord>> = {
  ...abToAr,
  ...asToAv,
}

export const encyclopedia: FormulaHelp = { F: records, A: furtherArgumentNames }
