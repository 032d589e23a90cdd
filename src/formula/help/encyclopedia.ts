// All volumes together. Only the script on demand and the tests read them: they are large.
import type { FunctionName } from '../functions/registry'
import { abToAr } from './a-c/ab-ar'
import { asToAv } from './a-c/as-av'
import { b } from './a-c/b'
import { ceToCh } from './a-c/ce-ch'
import { clToCon } from './a-c/cl-con'
import { corToCu } from './a-c/cor-cu'
import { daToDd } from './d-h/da-dd'
import { deToDm } from './d-h/de-dm'
import { doToDv } from './d-h/do-dv'
import { e } from './d-h/e'
import { fToFi } from './d-h/f-fi'
import { flToFv } from './d-h/fl-fv'
import { g } from './d-h/g'
import { h } from './d-h/h'
import { furtherArgumentNames } from './further-argument-names'
import { ifToIr } from './i-p/if-ir'
import { is } from './i-p/is'
import { kToL } from './i-p/k-l'
import { maToMi } from './i-p/ma-mi'
import { mmToMu } from './i-p/mm-mu'
import { n } from './i-p/n'
import { oToPe } from './i-p/o-pe'
import { phToPv } from './i-p/ph-pv'
import { qToRe } from './q-z/q-re'
import { riToRs } from './q-z/ri-rs'
import { seToSl } from './q-z/se-sl'
import { smToSt } from './q-z/sm-st'
import { suToSy } from './q-z/su-sy'
import { tToTe } from './q-z/t-te'
import { tiToTy } from './q-z/ti-ty'
import { uToV } from './q-z/u-v'
import { wToZ } from './q-z/w-z'
import type { FormulaHelp, HelpRecord } from './record'

/**
 * Each volume brings the functions of its own stretch of the alphabet, and the type demands a
 * record for every FunctionName, so a function added to the registry without help stops the build
 * here. Spreads get no check for surplus or repeated names: if two volumes held the same function,
 * the one spread later would win without a word. A new volume needs both its import and its line
 * here.
 */
const records: Readonly<Record<FunctionName, HelpRecord>> = {
  ...abToAr,
  ...asToAv,
  ...b,
  ...ceToCh,
  ...clToCon,
  ...corToCu,
  ...daToDd,
  ...deToDm,
  ...doToDv,
  ...e,
  ...fToFi,
  ...flToFv,
  ...g,
  ...h,
  ...ifToIr,
  ...is,
  ...kToL,
  ...maToMi,
  ...mmToMu,
  ...n,
  ...oToPe,
  ...phToPv,
  ...qToRe,
  ...riToRs,
  ...seToSl,
  ...smToSt,
  ...suToSy,
  ...tToTe,
  ...tiToTy,
  ...uToV,
  ...wToZ,
}

/**
 * F and A are the two halves that help.ts reads: F by the function's name, for texts and examples,
 * and A by an argument's key, where the page's own ARGN has no name for it. Everything in help.ts
 * goes through these two letters, so they can't be renamed on one side alone.
 */
export const encyclopedia: FormulaHelp = { F: records, A: furtherArgumentNames }
