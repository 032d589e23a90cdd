// Films and sounds as files: what is taken, and what they look like while nothing plays.
import { dataUrl } from '../../../editor/picture-files'
import { h } from '../../../shell/base/dom'
import { _t } from '../../../shell/texts/translate'

const TAKEN = new Set([
  'video/mp4',
  'video/webm',
  'video/ogg',
  'video/quicktime',
  'audio/mpeg',
  'audio/mp3',
  'audio/wav',
  'audio/x-wav',
  'audio/wave',
  'audio/ogg',
  'audio/mp4',
  'audio/x-m4a',
  'audio/aac',
])
/** For files that the system knows no type of. */
const BY_ENDING: Readonly<Record<string, string>> = {
  mp4: 'video/mp4',
  webm: 'video/webm',
  mp3: 'audio/mpeg',
  wav: 'audio/wav',
  m4a: 'audio/mp4',
  ogg: 'audio/ogg',
}
const MB = 1_048_576
export const LARGE = 50 * MB
const LARGEST = 200 * MB

/** What a file is, or what to tell whoever chose it. */
export function mediaType({ name, type, size }: Pick<File, 'name' | 'type' | 'size'>): {
  mime: string
  fault?: string
} {
  const ending = /\.(\w+)$/.exec(name)?.[1]?.toLowerCase() ?? ''
  const found = type.toLowerCase() || (Object.hasOwn(BY_ENDING, ending) ? (BY_ENDING[ending] ?? '') : '')
  const mime = found === 'audio/mp3' ? 'audio/mpeg' : found
  if (!TAKEN.has(found))
    return {
      mime,
      fault: _t('Bu turdagi faylni qoʻshib boʻlmaydi. MP4, WebM video yoki MP3, WAV, M4A ovoz tanlang.'),
    }
  return size > LARGEST ? { mime, fault: _t('Fayl juda katta (200 MB dan oshmasin)') } : { mime }
}

/** The file as a data address of that type, whatever the system called it. */
export const mediaData = async (file: Blob, mime: string): Promise<string> =>
  (await dataUrl(file)).replace(/^data:[^,]*?(?:;base64)?,/, `data:${mime};base64,`)

export interface FilmLook {
  w: number
  h: number
  /** A frame from its beginning. */
  poster?: string
}

const PATIENCE = 8000
const POSTER_WIDTH = 960
const USUAL: FilmLook = { w: 640, h: 360 }

/** The size of a film and a picture of it, as far as they can be found out. */
export async function filmLook(address: string): Promise<FilmLook> {
  const film = h('video', { muted: true, preload: 'auto', playsinline: true })
  const happens = (name: string) =>
    new Promise<boolean>(resolve => {
      film.addEventListener(name, () => resolve(true), { once: true })
      film.addEventListener('error', () => resolve(false), { once: true })
    })
  const size = (): FilmLook => ({ w: film.videoWidth || USUAL.w, h: film.videoHeight || USUAL.h })
  const look = async (): Promise<FilmLook> => {
    const loaded = happens('loadeddata')
    film.src = address
    if (!(await loaded)) return size()
    const found = happens('seeked')
    film.currentTime = Math.min(1, (Number.isFinite(film.duration) ? film.duration : 2) / 3)
    return (await found) ? { ...size(), poster: frameOf(film) } : size()
  }
  let timer: ReturnType<typeof setTimeout> | undefined
  const late = new Promise<FilmLook>(resolve => {
    timer = setTimeout(() => resolve(size()), PATIENCE)
  })
  try {
    return await Promise.race([look(), late])
  } finally {
    clearTimeout(timer)
    film.removeAttribute('src')
    film.load()
  }
}

function frameOf(film: HTMLVideoElement): string | undefined {
  const scale = Math.min(1, POSTER_WIDTH / Math.max(1, film.videoWidth))
  const [width, height] = [film.videoWidth, film.videoHeight].map(side =>
    Math.max(1, Math.round(side * scale)),
  )
  const canvas = h('canvas', { width, height })
  try {
    canvas.getContext('2d')?.drawImage(film, 0, 0, canvas.width, canvas.height)
    return canvas.toDataURL('image/jpeg', 0.85)
  } catch (error) {
    // A film without a picture of it still plays.
    console.warn('No frame of the film could be drawn', error)
    return undefined
  }
}

/** A speaker on a disc: what other programs show of a sound. */
export function soundSign(color: string): string {
  const canvas = h('canvas', { width: 192, height: 192 })
  const pen = canvas.getContext('2d')
  if (!pen) throw new Error('No canvas to draw on')
  const disc = new Path2D()
  disc.arc(96, 96, 92, 0, 2 * Math.PI)
  pen.fillStyle = color
  pen.fill(disc)
  pen.fillStyle = pen.strokeStyle = '#ffffff'
  pen.fill(new Path2D('M44 78H76L112 46V146L76 114H44Z'))
  pen.lineWidth = 9
  pen.lineCap = 'round'
  for (const radius of [26, 48]) {
    const wave = new Path2D()
    wave.arc(112, 96, radius, -0.8, 0.8)
    pen.stroke(wave)
  }
  return canvas.toDataURL('image/png')
}
