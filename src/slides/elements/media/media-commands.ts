// Films and sounds on slides: chosen, checked, stored in the deck's media, and played for a look.

import type { Box, MediaElement } from '../../../deck/elements'
import { newMediaId, uid } from '../../../deck/ids'
import { dims } from '../../../deck/size'
import { themeOf } from '../../../deck/themes/theme-of'
import { h } from '../../../shell/base/dom'
import { showText } from '../../../shell/frame/status-bar'
import { _t } from '../../../shell/texts/translate'
import { modal } from '../../../shell/ui/modal'
import { toast } from '../../../shell/ui/toast'
import { mediaUrl } from '../../drawing/elements/media'
import type { CommandTable } from '../../stage/commands'
import type { Stage } from '../../stage/stage'
import { addsLater } from '../add-elements'
import { filmLook, LARGE, mediaData, mediaType, soundSign } from './media-file'

/**
 * Endings are listed beside the types because a system may not know the type of a file. The list
 * only guides the file dialog, so insertMedia checks the chosen file again.
 */
const ACCEPT = [
  'video/mp4',
  'video/webm',
  'video/ogg',
  'audio/mpeg',
  'audio/wav',
  'audio/ogg',
  'audio/mp4',
  'audio/x-m4a',
  'audio/aac',
  '.mp4',
  '.webm',
  '.mp3',
  '.wav',
  '.m4a',
  '.ogg',
]
const SOUND = { w: 96, h: 96 }

/** Whoever tells in the title bar how the deck is kept. */
interface Keeping {
  /**
   * Called after every attempt to read a file, to replace the notice that reading is going on.
   */
  status(): void
}

export const mediaCommands = (keeping: Keeping): CommandTable => ({
  media: {
    label: 'Video yoki ovoz',
    short: 'Video\nyoki ovoz',
    icon: 'media',
    run(stage) {
      // A new input for each run, so choosing the same file twice in a row still fires a change.
      const input = h('input', {
        type: 'file',
        accept: ACCEPT.join(),
        onchange: () => {
          const [file] = input.files ?? []
          if (file) void insertMedia(stage, file, keeping)
        },
      })
      input.click()
    },
  },
})

/**
 * Failures while reading end in a notice and are not thrown, so callers need not catch them. A
 * file with a fault is turned away before the status text changes.
 */
export async function insertMedia(stage: Stage, file: File, keeping: Keeping): Promise<void> {
  const { mime, fault } = mediaType(file)
  if (fault) {
    toast(fault, 4500)
    return
  }
  if (file.size > LARGE) toast(_t('Katta fayl: taqdimotni saqlash va ochish biroz sekinlashadi'), 4000)
  showText('saveStatus', _t('Fayl oʻqilmoqda...'))
  try {
    // Taken before the first await, while the stage is still as it was when the file was chosen.
    const add = addsLater(stage)
    const data = await mediaData(file, mime)
    const el = mime.startsWith('audio') ? sound(stage, data, mime) : await film(stage, data, mime)
    add([el])
  } catch (error) {
    console.error('The file could not be read', error)
    toast(_t('Faylni oʻqib boʻlmadi: {msg}', { msg: error instanceof Error ? error.message : '' }), 4000)
  } finally {
    keeping.status()
  }
}

function sound({ deck }: Stage, data: string, mime: string): MediaElement {
  const poster = store(deck.media, soundSign(themeOf(deck).colors.accent))
  const media = store(deck.media, data)
  return { id: uid(), type: 'media', kind: 'audio', media, mime, poster, ...centred(deck, SOUND) }
}

async function film({ deck }: Stage, data: string, mime: string): Promise<MediaElement> {
  const media = newMediaId()
  // The film is looked at through a table of its own. Its data enters the deck only after that has
  // worked, so a film that can't be read leaves nothing there.
  const { poster, ...size } = await filmLook(mediaUrl({ [media]: data }, media))
  deck.media[media] = data
  const [width, height] = dims(deck)
  // The smaller factor keeps the film within 0.6 of the slide both ways. On 1280 by 720, a film of
  // 1920 by 1080 gets 0.4 and becomes 768 by 432. Small films are enlarged by the same rule.
  const scale = Math.min((0.6 * width) / size.w, (0.6 * height) / size.h)
  return {
    id: uid(),
    type: 'media',
    kind: 'video',
    media,
    mime,
    ...(poster && { poster: store(deck.media, poster) }),
    ...centred(deck, { w: Math.round(size.w * scale), h: Math.round(size.h * scale) }),
  }
}

/**
 * Every call makes a new entry, even for data that is already stored.
 */
function store(media: Record<string, string>, data: string): string {
  const id = newMediaId()
  media[id] = data
  return id
}

/**
 * The height is renamed because h is the function that builds DOM nodes here.
 */
function centred(deck: Stage['deck'], { w, h: tall }: Pick<Box, 'w' | 'h'>): Box {
  const [width, height] = dims(deck)
  return { x: Math.round((width - w) / 2), y: Math.round((height - tall) / 2), w, h: tall }
}

/** Plays it in a dialog. */
export async function playMedia({ deck }: Stage, el: MediaElement): Promise<void> {
  const src = mediaUrl(deck.media, el.media)
  if (!src) return
  const audio = el.kind === 'audio'
  const player = h(audio ? 'audio' : 'video', { class: 'media-preview', src, controls: true, autoplay: true })
  await modal(audio ? _t('Ovoz') : _t('Video'), player, [{ label: _t('Yopish'), value: true, primary: true }])
  // Reached once the dialog is closed. Stopping the player here does not rely on what the dialog
  // does with its content.
  player.pause()
}
