// The families that compute with numbers.
import { conditionalFunctions } from './conditions/conditional'
import { databaseFunctions } from './conditions/database'
import { continuousFunctions } from './distributions/continuous'
import { discreteFunctions } from './distributions/discrete'
import { testFunctions } from './distributions/hypotheses'
import { normalFunctions } from './distributions/normal'
import { baseFunctions } from './engineering/bases'
import { bitFunctions } from './engineering/bits'
import { unitFunctions } from './engineering/units'
import type { FunctionTable } from './entry'
import { annuityFunctions } from './finance/annuities'
import { cashFlowFunctions } from './finance/cash-flows'
import { depreciationFunctions } from './finance/depreciation'
import { rateFunctions } from './finance/rates'
import { arithmeticFunctions } from './math/arithmetic'
import { countingFunctions } from './math/counting'
import { matrixFunctions } from './math/matrix'
import { numeralFunctions } from './math/numerals'
import { randomFunctions } from './math/random'
import { roundingFunctions } from './math/rounding'
import { sumFunctions } from './math/sums'
import { trigonometryFunctions } from './math/trigonometry'
import { shapingFunctions } from './shaping/shaping'
import { subtotalFunctions } from './shaping/subtotal'
import { averageFunctions } from './statistics/averages'
import { fitFunctions } from './statistics/fit'
import { frequencyFunctions } from './statistics/frequencies'
import { rankFunctions } from './statistics/ranks'
import { spreadFunctions } from './statistics/spread'

/**
 * The registry spreads this list ahead of its other families and unites them all into one map, so
 * a table added here brings in both its functions and their names. `as const` with `satisfies`
 * checks the tables yet keeps their exact keys, from which FunctionName is derived; a plain
 * annotation as FunctionTable[] would lose them. If two tables share a name, the later one
 * silently replaces the earlier, so names must be unique across families. Otherwise the order
 * carries no meaning, as the list of names is sorted afterwards. A second name is looked up in its
 * own table only, so it must stay in the same family as its target.
 */
export const numericFamilies = [
  sumFunctions,
  arithmeticFunctions,
  roundingFunctions,
  countingFunctions,
  randomFunctions,
  trigonometryFunctions,
  numeralFunctions,
  matrixFunctions,
  conditionalFunctions,
  databaseFunctions,
  averageFunctions,
  spreadFunctions,
  rankFunctions,
  fitFunctions,
  frequencyFunctions,
  shapingFunctions,
  subtotalFunctions,
  annuityFunctions,
  cashFlowFunctions,
  depreciationFunctions,
  rateFunctions,
  baseFunctions,
  bitFunctions,
  unitFunctions,
  normalFunctions,
  discreteFunctions,
  continuousFunctions,
  testFunctions,
] as const satisfies readonly FunctionTable[]
