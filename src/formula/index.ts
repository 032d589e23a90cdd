// The formula engine as one object, for other windows and data scripts. Modules import what they need
// from its own room.
import { addr, colIndex, colName, parseAddr, sheetPrefix } from './addresses'
import { at, dims, first, flat, full, lift, mk } from './arrays'
import { toBool, toNum, toStr } from './coercion'
import { binop, cmpOrder } from './compare'
import { evaluate } from './evaluation/evaluate'
import { functionNames, functions } from './functions/registry'
import { fmtGeneral, parseNumber, parseValue } from './numbers'
import { adjust } from './rewriting/adjust'
import { fromExcel, toExcel } from './rewriting/file-form'
import { dropSheet, fnsIn, namesIn, refsIn, renameName, renameSheet } from './rewriting/names'
import { shift, transpose } from './rewriting/rewrite'
import { dateToSerial, nowSerial, serialToDate } from './serial-dates'
import { parse } from './syntax/parse'
import { E, ERRS, FErr, isArr, isErr } from './values'

/**
 * Spread into both `Formula` and its `_h`, so that each of these can be reached by either path.
 * The spread copies references: `Formula.FN` and `Formula._h.FN` are the very same registry.
 */
const shared = {
  toNum,
  toStr,
  parseNumber,
  parseValue,
  isErr,
  isArr,
  full,
  dims,
  E,
  ERRS,
  FErr,
  dateToSerial,
  serialToDate,
  fmtGeneral,
  colName,
  colIndex,
  addr,
  parseAddr,
  sheetPrefix,
  parse,
  FN: functions,
}

/**
 * The keys are what callers outside the modules go by, so renaming one here breaks them even if
 * the module behind it stays as it was. `toBool`, `lift` or `binop` are reached only through `_h`,
 * and `matrix` there is a second name for `full`.
 */
export const Formula = {
  ...shared,
  evaluate,
  shift,
  transpose,
  adjust,
  renameSheet,
  dropSheet,
  refsIn,
  namesIn,
  fnsIn,
  renameName,
  toExcel,
  fromExcel,
  FN_NAMES: functionNames,
  _h: { ...shared, toBool, first, flat, matrix: full, at, mk, lift, cmpOrder, nowSerial, binop },
}
