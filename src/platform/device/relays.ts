// Requests that a page may not make by itself, sent by the phone app: to the text service, and for dictionary packs.
// They answer with data or with an error, and never throw.
import { fromBase64 } from '../../office/pictures/pictures'
import type { BridgeResult, NativeBridge } from '../../shell/base/native'
import { published } from '../../shell/base/publish'
import { APP } from '../../shell/start/config'
import { _t } from '../../shell/texts/translate'
import { type HttpRequest, httpClient, messageOf } from './plugins'

/**
 * Compared as exact strings before the endpoint is put into the path of the URL. An endpoint
 * missing here is answered with 'BAD', and no request goes out.
 */
const ENDPOINTS = new Set(['suggestions', 'correct', 'latin', 'cyrillic'])
/** Stands for the key that a build may carry. */
const BUILT_IN = '__gzjqctk__'

/**
 * Looked up anew at each call, so a provider that is published after this module has loaded is
 * still found.
 */
const keyProvider = () => published<() => string>('kelvaraServiceKey')

/**
 * Tells only that a provider function is published, without calling it. The function may still
 * return an empty string, and vivu then answers 'NO_TOKEN' although this was true.
 */
export const hasBuiltInKey = (): boolean => typeof keyProvider() === 'function'

/**
 * The code is left out altogether when it is undefined or empty, so callers can test for its
 * presence. failed('HTTP 404', 'HTTP_404') carries both fields, failed('HTTP 404') only the error.
 */
const failed = (error: string, code?: string) => ({ error, ...(code && { code }) })

/**
 * Turns a missing answer into an exception, so that vivu and imloFetch handle it in the same catch
 * as a broken connection. It must be awaited inside their try blocks, or the promise of no
 * exceptions is lost.
 */
async function send(request: HttpRequest): Promise<{ status: number; data: unknown }> {
  // Without a client, or with one that has no request method, the optional calls give undefined,
  // and the next line throws.
  const answer = await httpClient()?.request?.(request)
  if (!answer) throw new Error(_t('Javob yoʻq'))
  return answer
}

/**
 * Checks run from the cheapest to the network: first endpoint and service, then the key, then the
 * request. The codes tell the caller which step failed: 'BAD', 'NO_TOKEN', 'HTTP_' with the
 * status, 'CERT' or 'NET'.
 */
export const vivu: NonNullable<NativeBridge['vivu']> = async ({ endpoint, text, token }) => {
  const service = APP.services?.text
  if (!ENDPOINTS.has(endpoint) || !service) return failed(_t('Nomaʼlum amal'), 'BAD')
  // A token of the caller's own wins. Without one, or with BUILT_IN in its place, the published
  // provider is asked; if none is published the key becomes '' and the next line ends the call.
  // BUILT_IN itself is thus not sent as a key.
  const key = !token || token === BUILT_IN ? (keyProvider()?.() ?? '') : token
  if (!key) return failed(_t('Kalit yoʻq'), 'NO_TOKEN')
  try {
    // The body is built by hand as a form field, so the text has to be percent-encoded: an '&' in
    // it would otherwise begin a second field. Encoding happens inside the try, so a text that
    // can't be encoded, such as one with half a surrogate pair, also ends as an error answer.
    const { status, data } = await send({
      url: `${service}/api/v1/${endpoint}`,
      method: 'POST',
      headers: {
        Authorization: `Bearer ${key}`,
        Accept: 'application/json',
        'Content-Type': 'application/x-www-form-urlencoded',
      },
      data: `text=${encodeURIComponent(text)}`,
      connectTimeout: 15_000,
      readTimeout: 15_000,
    })
    // Statuses below 400 count as success. A 503 becomes the error 'HTTP 503' with the code
    // 'HTTP_503', and its body is dropped.
    return status >= 400 ? failed(`HTTP ${status}`, `HTTP_${status}`) : { data: parsed(data) }
  } catch (error) {
    const message = messageOf(error)
    // Certificate trouble is told from other failures only by words in the message, in any letter
    // case. A message without these words falls under 'NET'.
    return failed(message, /certificate|ssl|trust/i.test(message) ? 'CERT' : 'NET')
  }
}

/** The value of a JSON text; any other text is itself. */
export function parsed(data: unknown): unknown {
  // Data that is no string is passed on untouched, since the client may have decoded the JSON
  // already.
  if (typeof data !== 'string') return data
  try {
    return JSON.parse(data)
  } catch {
    // Reached for plain text and for an empty string, which is no valid JSON either. The text '12'
    // doesn't come here: it parses to the number 12.
    return data
  }
}

/**
 * Taken from the bridge's own declaration, so a change of the answer there shows up here as a type
 * error.
 */
type Packs = Awaited<ReturnType<NonNullable<NativeBridge['imloFetch']>>>

export const imloFetch = async ({ url }: { url: string }): Promise<Packs> => {
  // Slashes at the end of the configured site are cut, so that adding '/imlo/' below doesn't
  // double them.
  const site = APP.website?.replace(/\/+$/, '')
  // The 6 is the length of '/imlo/': with a site of 20 characters the name starts at index 26. The
  // slash after the site belongs to the prefix, so a longer host name that merely begins alike
  // doesn't match. Any mismatch, or no configured site, leaves the name empty.
  const name = site && url.startsWith(`${site}/imlo/`) ? url.slice(site.length + 6) : ''
  // The pattern needs at least one character, so the empty name from above is refused here too. A
  // further slash, a query or a percent sign in the name also fails. As the URL must begin with
  // the site, a site configured without https refuses every pack.
  if (!/^https:/.test(url) || !/^[\w.-]+$/.test(name)) return failed(_t('Ruxsat etilmagan manzil'))
  try {
    // The binary response type matches what bytes() can read. Reading may take 60 seconds, against
    // 15 in vivu, while connecting has the same limit in both.
    const { status, data } = await send({
      url,
      method: 'GET',
      headers: { 'Cache-Control': 'no-cache' },
      responseType: 'arraybuffer',
      connectTimeout: 15_000,
      readTimeout: 60_000,
    })
    // The conversion runs inside the try, so an exception from decoding becomes an error answer as
    // well.
    return status >= 400
      ? failed(`HTTP ${status}`)
      : ({ data: bytes(data) } satisfies BridgeResult<Uint8Array>)
  } catch (error) {
    return failed(messageOf(error))
  }
}

/**
 * A string is taken for base64, and an ArrayBuffer is wrapped without copying. Anything else, a
 * typed array included, gives an array of length 0; the caller then gets data without bytes, not
 * an error.
 */
function bytes(data: unknown): Uint8Array<ArrayBuffer> {
  if (typeof data === 'string') return fromBase64(data)
  return data instanceof ArrayBuffer ? new Uint8Array(data) : new Uint8Array()
}
