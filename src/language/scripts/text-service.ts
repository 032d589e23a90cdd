// The outside text service: it checks Uzbek words and converts texts between scripts. A shell's bridge calls
// it for the page; in the web build and on a local development server the page asks a proxy of its own
// origin. Nothing is sent unless somebody asked for it and a key is there.
import { CHANNEL, WEB_BUILD } from '../../shell/base/channel'
import { native } from '../../shell/base/native'
import { published } from '../../shell/base/publish'
import { readSetting } from '../../shell/base/settings-store'
import { type Failure, userError } from '../../shell/texts/failure'
import { _t } from '../../shell/texts/translate'
import { readSecret, writeSecret } from './secrets'

export type Endpoint = 'suggestions' | 'latin' | 'cyrillic'

/** Stands for the service key that the bridge or the proxy holds; the page never sees that key. */
export const BUILT_IN_TOKEN = '__gzjqctk__'
const secretName = 'mavren.vivuToken'
/** A service that stays silent for so long counts as failed, in ms. */
const patience = 20_000

let userToken = ''
let loading: Promise<void> | undefined
/** The web build's proxy is missing or has no key: it isn't asked again. */
let proxyMissing = false

const onDevelopmentServer = () => /^https?:\/\/localhost(:\d+)?$/.test(globalThis.location?.origin ?? '')

/** Whether requests can go without a key of the user's own. */
export const hasBuiltInToken = (): boolean =>
  native()?.vivuBuiltin === true || WEB_BUILD || onDevelopmentServer()

/** The user has allowed that words go out. Whoever enters a key of one's own allows it, too. */
export const consentSetting = 'mavren.vivuSuggest'
export const hasConsent = (): boolean => readSetting(consentSetting) === '1'

/** The token in effect, or an empty text. The built-in key counts only with the user's consent. */
export const getToken = (): string =>
  userToken ||
  published<{ vivuToken?: string }>('LOCAL_CONFIG')?.vivuToken ||
  (hasBuiltInToken() && hasConsent() ? BUILT_IN_TOKEN : '')

/** The user's own token alone. */
export const userTokenNow = (): string => userToken

/** Fetches the user's token from where secrets are kept; requests wait for it. */
export function loadToken(): Promise<void> {
  loading ??= readSecret(secretName).then(
    token => {
      userToken ||= token
    },
    (error: unknown) => console.warn('The service key could not be read', error),
  )
  return loading
}

/** Takes over the user's token for this page at once, and keeps it for the next ones. */
export async function setToken(token = ''): Promise<void> {
  await loadToken()
  userToken = token
  await writeSecret(secretName, token).catch((error: unknown) =>
    console.warn('The service key could not be kept', error),
  )
}

/** Whether there is a way to the service from this page. */
export function canRequest(): boolean {
  if (native()?.vivu) return true
  return WEB_BUILD ? !proxyMissing : onDevelopmentServer()
}

/** Whether somebody has set up the service here; the development server only tries its luck. */
export const serviceIsSet = (): boolean =>
  canRequest() &&
  getToken() !== '' &&
  (getToken() !== BUILT_IN_TOKEN || WEB_BUILD || native()?.vivuBuiltin === true)

const failure = (message: string, code?: string): Failure => userError(message, code ? { code } : {})

function inTime<T>(answer: Promise<T>): Promise<T> {
  let timer: ReturnType<typeof setTimeout>
  const silence = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(failure(_t('Javob yoʻq'), 'TIMEOUT')), patience)
  })
  return Promise.race([answer, silence]).finally(() => clearTimeout(timer))
}

/** The service's answer as parsed JSON; `key` serves where none is in effect. Failures carry a message for the user and mostly a code. */
export async function request(endpoint: Endpoint, text: string, key = ''): Promise<unknown> {
  await loadToken()
  const token = getToken() || key
  if (!token) throw failure(_t('Matn xizmatining kaliti kiritilmagan'), 'NO_TOKEN')
  const bridge = native()
  if (!bridge?.vivu) return inTime(requestByProxy(endpoint, text, token))
  const result = await inTime(bridge.vivu({ endpoint, text, token }))
  if (!result) throw failure(_t('Javob yoʻq'))
  if (result.error !== undefined) throw failure(result.error, result.code)
  return result.data
}

async function requestByProxy(endpoint: Endpoint, text: string, token: string): Promise<unknown> {
  const path = CHANNEL === 'web' ? '/api/vivu/' : '/vivu/'
  const response = await fetch(location.origin + path + endpoint, {
    method: 'POST',
    headers: { 'Content-Type': 'application/x-www-form-urlencoded', 'X-Vivu-Token': token },
    body: new URLSearchParams({ text }).toString(),
  })
  const body: unknown = await response.json().catch(() => null)
  if (WEB_BUILD && token === BUILT_IN_TOKEN && [404, 405, 501, 503].includes(response.status))
    proxyMissing = true
  if (response.ok) return body
  const message = isRecord(body) ? body['message'] : undefined
  const told = typeof message === 'string' ? message : message ? JSON.stringify(message) : ''
  throw failure(told || `HTTP ${response.status}`, `HTTP_${response.status}`)
}

export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null
