// What the text service has to say about words. Where the dictionary is loaded, the service only adds
// suggestions for words that the dictionary found wrong; without a dictionary its answer decides.
import { userError } from '../../shell/texts/failure'
import { _t } from '../../shell/texts/translate'
import { inBatches } from '../scripts/service-pieces'
import { canRequest, getToken, hasConsent, isRecord, loadToken, request } from '../scripts/text-service'
import { clean, norm } from './document-words'
import { isPersonal } from './personal-words'

const longestRequest = 240
const wordsPerCheck = 60
const extrasKept = 5
export const suggestionsKept = 8
const requestsAtOnce = 3

/** The service's suggestions for words that the dictionary found wrong. */
const extras = new Map<string, readonly string[]>()
const asked = new Set<string>()
/** The service's verdicts while there is no dictionary: null for a right word. */
const verdicts = new Map<string, readonly string[] | null>()

export const extraSuggestions = (key: string): readonly string[] => extras.get(key) ?? []
export const serviceVerdict = (key: string): readonly string[] | null | undefined => verdicts.get(key)

export function forgetAnswers(): void {
  asked.clear()
  verdicts.clear()
}

/** Asks about words and answers what the service found wrong, by key. */
async function askAbout(words: readonly string[]): Promise<Map<string, string[]>> {
  const answer = await request('suggestions', words.join(' '))
  const items = isRecord(answer) && Array.isArray(answer['data']) ? answer['data'] : []
  const wrong = new Map<string, string[]>()
  for (const item of items) {
    if (!isRecord(item) || typeof item['word'] !== 'string') continue
    const key = norm(clean(item['word']))
    const suggestions = Array.isArray(item['suggestions']) ? item['suggestions'] : []
    if (key)
      wrong.set(
        key,
        suggestions.filter(suggestion => typeof suggestion === 'string'),
      )
  }
  return wrong
}

/** Words joined by spaces stay within the length that the service takes. */
const requestsFor = (words: readonly string[]) => inBatches(words, word => word.length, longestRequest + 1, 1)

const mayAskForExtras = () => hasConsent() && getToken() !== '' && canRequest() && navigator.onLine !== false

/** Fetches further suggestions for wrong words; tells the keys for which some came. */
export async function fetchExtras(wrong: readonly string[]): Promise<string[]> {
  await loadToken()
  if (!mayAskForExtras()) return []
  const words = wrong
    .filter(word => !asked.has(norm(word)) && !/[\u0400-\u04FF]/.test(word))
    .slice(0, wordsPerCheck)
  for (const word of words) asked.add(norm(word))
  const found: string[] = []
  try {
    for (const batch of requestsFor(words))
      for (const [key, suggestions] of await askAbout(batch)) {
        if (suggestions.length === 0) continue
        extras.set(key, suggestions.slice(0, extrasKept))
        found.push(key)
      }
  } catch (error) {
    console.info('No further suggestions from the text service:', error)
  }
  return found
}

/** Lets the service judge words. False when all of them had their answer already. */
export async function judgeByService(words: readonly string[]): Promise<boolean> {
  await loadToken()
  if (!getToken() || !canRequest()) throw userError(_t('Imlo lugʻati yuklanmadi'), { code: 'NO_TOKEN' })
  const toAsk = new Map<string, string>()
  for (const raw of words) {
    const word = clean(raw)
    const key = norm(word)
    if (key.length >= 2 && !verdicts.has(key) && !isPersonal(key) && !/\d/.test(word)) toAsk.set(key, word)
  }
  if (toAsk.size === 0) return false
  const batches = requestsFor([...toAsk.values()])
  for (let at = 0; at < batches.length; at += requestsAtOnce)
    await Promise.all(
      batches.slice(at, at + requestsAtOnce).map(async batch => {
        const wrong = await askAbout(batch)
        for (const word of batch)
          verdicts.set(norm(word), wrong.get(norm(word))?.slice(0, suggestionsKept) ?? null)
      }),
    )
  return true
}
