// Pictures enter the document as data inside it, so they are made no larger than paper needs: a photo of a
// phone would make the document heavy to save, to open and to send.

import { insertContent } from '../../richtext/input/insert-content'
import { _t } from '../../shell/texts/translate'
import { $, h } from '../../shell/ui/dom'
import { menu } from '../../shell/ui/menu'
import type { CommandTable } from '../editing/commands'
import type { Editor } from '../editing/editor'
import { pageDims } from '../model/page-settings'

/** Twice the width of a text column, in pixels of the picture. */
const MAX_WIDTH = 1600
const JPEG_QUALITY = 0.9

/** Room between the margins, in px. */
export function textWidth({ settings }: Pick<Editor, 'settings'>): number {
  const [, right, , left] = settings.margins
  return pageDims(settings)[0] - left - right
}

/** Puts a picture file at the selection, no wider than the text. What doesn't decode as a picture is left out. */
export async function insertPicture(editor: Editor, file: File): Promise<void> {
  const address = URL.createObjectURL(file)
  try {
    const picture = new Image()
    picture.src = address
    const decoded = await picture.decode().then(
      () => true,
      () => false,
    )
    if (!decoded) return
    const large = picture.naturalWidth > MAX_WIDTH && !file.type.includes('svg')
    const src = large ? reduce(picture, file.type) : await dataUrl(file)
    const width = Math.round(Math.min(picture.naturalWidth, textWidth(editor)))
    insertContent(editor, h('img', { src, style: { width: `${width}px` } }).outerHTML)
  } finally {
    URL.revokeObjectURL(address)
  }
}

function reduce(picture: HTMLImageElement, type: string): string {
  const canvas = h('canvas', {
    width: MAX_WIDTH,
    height: Math.round((picture.naturalHeight * MAX_WIDTH) / picture.naturalWidth),
  })
  const pen = canvas.getContext('2d')
  if (!pen) throw new Error('No canvas to draw on')
  pen.imageSmoothingQuality = 'high'
  const png = type === 'image/png'
  if (!png) {
    // What is transparent would turn black.
    pen.fillStyle = '#fff'
    pen.fillRect(0, 0, canvas.width, canvas.height)
  }
  pen.drawImage(picture, 0, 0, canvas.width, canvas.height)
  return canvas.toDataURL(png ? 'image/png' : 'image/jpeg', JPEG_QUALITY)
}

function dataUrl(file: Blob): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader()
    reader.onload = () => resolve(String(reader.result))
    reader.onerror = () => reject(reader.error)
    reader.readAsDataURL(file)
  })
}

export const pictureCommands: CommandTable = {
  image: { label: 'Rasm', icon: 'image', run: editor => pickPicture(editor) },
}

export interface PickOptions {
  /** Takes a photo now, where the device has a camera. */
  camera?: boolean
}

/** Lets the user choose a picture file. On a phone without options, the gallery or the camera first. */
export function pickPicture(editor: Editor, options?: PickOptions): void {
  if (!options && document.documentElement.classList.contains('m-ui')) {
    menu($('[data-cmd="image"]'), [
      { header: _t('Rasm qoʻshish') },
      { label: _t('Galereyadan tanlash'), icon: 'image', action: () => pickPicture(editor, {}) },
      {
        label: _t('Kamerada suratga olish'),
        icon: 'camera',
        action: () => pickPicture(editor, { camera: true }),
      },
    ])
    return
  }
  const input = h('input', {
    type: 'file',
    accept: 'image/*',
    capture: options?.camera && 'environment',
    onchange: () => {
      const [file] = input.files ?? []
      if (file) void insertPicture(editor, file)
    },
  })
  input.click()
}
