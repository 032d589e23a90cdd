// The service that keeps shared files. It gets no cookies, and a redirect is a failure: a file goes to one place.

import { WEB_BUILD } from '../../shell/base/channel'
import { APP } from '../../shell/start/config'
import { _t } from '../../shell/texts/translate'

/**
 * That is 26214400 bytes. The share dialog compares the file with it before uploading, and
 * tooLarge shows it as 25.
 */
export const MOST_BYTES = 25 * 1024 * 1024
const MEGABYTE = 1024 * 1024
/** In seconds. */
const DAY = 86_400

/** The address of the service; nothing where none is set. */
export function shareOrigin(): string {
  // A configured address wins, then the page's own origin in a web build, then the website.
  // Slashes at the end are cut because request adds a path that begins with one. An empty result
  // tells the share dialog that sharing isn't available.
  if (APP.shareOrigin) return APP.shareOrigin.replace(/\/+$/, '')
  if (WEB_BUILD && /^https?:$/.test(location.protocol)) return location.origin
  return (APP.website ?? '').replace(/\/+$/, '')
}

/**
 * Ids are put into request paths and names of secrets without escaping. Exactly 16 letters,
 * digits, underscores or hyphens leave no room for a slash or a dot that would change the path.
 */
export const isShareId = (id: unknown): id is string => typeof id === 'string' && /^[\w-]{16}$/.test(id)

/**
 * The message is already translated and meant for the user; the code is for callers to branch on.
 * On 'password' openShared asks again, and on 'not_found' revoke takes the link as gone.
 */
export class ShareError extends Error {
  readonly code: string
  constructor(message: string, code = '') {
    super(message)
    this.code = code
  }
}

export const tooLarge = (bytes = MOST_BYTES): ShareError =>
  new ShareError(
    _t('Fayl juda katta — havola orqali {mb} MB gacha ulashish mumkin', { mb: Math.round(bytes / MEGABYTE) }),
    'too_large',
  )

export const notFound = (): ShareError =>
  new ShareError(_t('Havola topilmadi: u notoʻgʻri, muddati tugagan yoki egasi uni oʻchirgan'), 'not_found')

/**
 * Turns the service's code into words. The limit, in bytes, matters only for 'too_large': 10485760
 * reads as 10 MB. An unknown or empty code ends in the general message, which shows the HTTP
 * status.
 */
function errorOf(code: string, status: number, limit?: number): ShareError {
  switch (code) {
    case 'too_large':
      return tooLarge(limit)
    case 'not_found':
      return notFound()
    case 'rate':
      return new ShareError(_t('Juda koʻp urinish — birozdan keyin qayta urinib koʻring'), code)
    case 'quota':
      return new ShareError(_t('Ulashish xizmati bugun band — ertaga urinib koʻring'), code)
    case 'not_configured':
      return new ShareError(_t('Ulashish xizmati hozircha ishlamayapti'), code)
    case 'bad_type':
    case 'bad_name':
      return new ShareError(_t('Bu fayl turini havola orqali ulashib boʻlmaydi'), code)
    case 'password':
      return new ShareError(_t('Parol notoʻgʻri'), code)
  }
  return new ShareError(_t('Server xatosi ({code})', { code: status }), code)
}

async function request(path: string, options: RequestInit = {}): Promise<Response> {
  // The caller's options are spread last, so they could override the three settings above them.
  const response = await fetch(`${shareOrigin()}/api/share${path}`, {
    credentials: 'omit',
    cache: 'no-store',
    redirect: 'error',
    ...options,
  }).catch(() => {
    // Reached when fetch itself fails, a refused redirect included. An answer with an error status
    // doesn't come here.
    throw new ShareError(
      navigator.onLine ? _t('Serverga ulanib boʻlmadi') : _t('Internet aloqasi yoʻq'),
      'net',
    )
  })
  if (response.ok) return response
  const body = (await response.json().catch(() => null)) as { error?: unknown; limit?: unknown } | null
  // A missing limit becomes NaN, which fails the test below, so tooLarge falls back to MOST_BYTES.
  const limit = Number(body?.limit)
  throw errorOf(
    typeof body?.error === 'string' ? body.error : '',
    response.status,
    limit > 0 ? limit : undefined,
  )
}

async function answerOf<T>(response: Response): Promise<T> {
  const answer: unknown = await response.json().catch(() => null)
  // Only the outer shape is checked; T is a mere cast, so callers must check each field that they
  // rely on.
  if (typeof answer !== 'object' || answer === null) throw errorOf('', response.status)
  return answer as T
}

/**
 * Headers hold bytes, not letters: a password with oʻ or Cyrillic letters goes as the bytes of its UTF-8 text.
 */
export const headerBytes = (text: string): string => String.fromCharCode(...new TextEncoder().encode(text))

const passwordHeader = (password: string): Record<string, string> =>
  password ? { 'X-Share-Password': headerBytes(password) } : {}

export interface CreatedLink {
  id: string
  url: string
  owner: string
  name: string
  /** In seconds since 1970. */
  expires: number
}

export async function createLink(
  file: { name: string; blob: Blob },
  days: number,
  password: string,
): Promise<CreatedLink> {
  const link = await answerOf<CreatedLink>(
    await request('', {
      method: 'POST',
      headers: {
        'Content-Type': 'application/octet-stream',
        'X-Share-Name': encodeURIComponent(file.name),
        'X-Share-Days': String(days),
        ...passwordHeader(password),
      },
      body: file.blob,
    }),
  )
  // A success status alone doesn't prove a usable link: it is refused here, before it can be kept
  // or shown.
  if (!isShareId(link.id) || !/^https?:/.test(link.url)) throw errorOf('', 200)
  // What the service doesn't repeat is as it was asked for.
  return {
    ...link,
    name: typeof link.name === 'string' ? link.name : file.name,
    expires: link.expires > 0 ? Number(link.expires) : Date.now() / 1000 + days * DAY,
  }
}

export async function linkFacts(id: string): Promise<{ protected: boolean; name: string }> {
  const facts = await answerOf<{ protected?: unknown; name?: unknown }>(await request(`/${id}/meta`))
  return { protected: Boolean(facts.protected), name: typeof facts.name === 'string' ? facts.name : '' }
}

export async function download(id: string, password: string): Promise<{ name: string; data: ArrayBuffer }> {
  const response = await request(`/${id}`, { headers: passwordHeader(password) })
  // An absent or badly encoded name becomes an empty string, and openShared then takes the name
  // from linkFacts.
  return { name: decoded(response.headers.get('X-Share-Name')), data: await response.arrayBuffer() }
}

function decoded(name: string | null): string {
  try {
    return decodeURIComponent(name ?? '')
  } catch {
    return '' // Broken on the way: the name of the link serves.
  }
}

export async function deleteLink(id: string, owner: string): Promise<void> {
  // The owner's token is what permits deleting; the id alone, which everyone with the link has,
  // isn't sent as proof.
  await request(`/${id}`, { method: 'DELETE', headers: { Authorization: `Bearer ${owner}` } })
}
