// What the shells, the phone interface and data scripts find on the page of the Uzbek tools.
import {
  fixElement,
  fold,
  normalizeText,
  normalizeWord as withOfficialApostrophes,
} from './apostrophes/rules'
import * as typing from './apostrophes/while-typing'
import { analyze } from './morphology/analyse'
import {
  casePattern,
  cyrToLat,
  fromInternal,
  IG,
  IO,
  isV,
  normalizeWord,
  OKINA,
  TUTUQ,
  toInternal,
} from './morphology/letters'
import { condOk } from './morphology/suffixes'
import { tryAlphabet } from './scripts/conversion-commands'
import { convert, convertMany } from './scripts/convert'
import { isCyrillic, toCyrillic, toLatin } from './scripts/latin-cyrillic'
import { PAIRS } from './scripts/letter-chips'
import { toNewAlphabet } from './scripts/new-alphabet'
import { fromNewAlphabet, hasNewLetters } from './scripts/new-letters'
import { canRequest, getToken, request, setToken } from './scripts/text-service'
import * as format from './spelling/dictionary-format'
import * as check from './spelling/document-check'
import { clean, matchCase, norm, WORD_RE } from './spelling/document-words'
import { createEngine } from './spelling/engine'
import { addToDict, ignore } from './spelling/personal-words'
import { engine, info, isReady, ready, updatePacks } from './spelling/speller'
import { isMidSentence, isRussianText, type Verdict } from './spelling/word-check'

/** Judges a word, with what stands around it where that is told. */
function checkWord(word: string, before?: string, occurrences = 0, russian = false): Verdict {
  // Context counts as told once one of the three differs from its default. An empty string for
  // before is already context, since only undefined means that nothing was told; 0 occurrences and
  // false add nothing.
  const alone = before === undefined && !occurrences && !russian
  // So check('kitob') takes the plain path, while check('kitob', '') and check('kitob', undefined,
  // 3) go through checkInContext, the latter with before still undefined.
  return alone ? engine.checkWord(word) : engine.checkInContext(word, before, occurrences, russian)
}

/** The offline spell checker. */
export const Vore = {
  OKINA,
  TUTUQ,
  IO,
  IG,
  toInternal,
  fromInternal,
  casePattern,
  normalizeWord,
  cyrToLat,
  analyze,
  isV,
  condOk,
  parseDict: format.parseDict,
  parseForms: format.parseForms,
  serializeDict: format.serializeDict,
  flagsToBits: format.flagsToBits,
  bitsToFlags: format.bitsToFlags,
  F: format.F,
  createEngine,
  isMidSentence,
  isRussianText,
  ready,
  isReady,
  check: checkWord,
  suggest: engine.suggest,
  nearKnown: engine.nearKnown,
  updatePacks,
  info,
  engine,
}

/** Conversion between alphabets, the text service, and the spell check of documents. */
export const Vivu = {
  toCyrillic,
  toLatin,
  toNewAlphabet,
  fromNewAlphabet,
  hasNewLetters,
  isCyrillic,
  convert,
  convertMany,
  request,
  checkWords: check.checkWords,
  status: check.status,
  suggestions: check.suggestions,
  addToDict,
  ignore,
  matchCase,
  clean,
  norm,
  WORD_RE,
  getToken,
  setToken,
  canRequest,
  isEnabled: check.isEnabled,
  setEnabled: check.setEnabled,
  // The dialog's module is imported inside the call, so loading this module doesn't pull it in by
  // this path. Callers get a promise even if the dialog function returns at once, and it rejects
  // when the import fails.
  settingsDialog: async () => (await import('./spelling/settings-dialog')).settingsDialog(),
  clearCache: check.clearCache,
  isOffline: isReady,
}

/**
 * Some keys repeat those of the objects above but lead elsewhere: normalizeWord here comes from
 * the apostrophe rules, in Vore from the morphology's letters, and isEnabled and setEnabled belong
 * to the typing module, in Vivu to the document check. Swapping one object for another would
 * therefore change the behaviour without an error about a missing name.
 */
export const Apostrof = {
  OKINA,
  TUTUQ,
  normalizeWord: withOfficialApostrophes,
  normalizeText,
  fold,
  fixElement,
  isEnabled: typing.isEnabled,
  setEnabled: typing.setEnabled,
}

/**
 * Page scripts reach tryAlphabet under the key open, so the function can be renamed freely but the
 * key can't. PAIRS is the very object of the letter-chips module, not a copy.
 */
export const NewAlphabet = { open: tryAlphabet, PAIRS }
