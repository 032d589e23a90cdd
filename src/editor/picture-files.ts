// Picture files on their way into a document: chosen, decoded, and made no larger than it needs, since a photo of a
// phone would make the document heavy to save, to open and to send.

import { isLightSvg } from '../office/pictures/svg-weight'
import { h } from '../shell/base/dom'
import { isPhone } from '../shell/input/phone-layout'
import { _t } from '../shell/texts/translate'
import { menu } from '../shell/ui/menu'

export interface PickOptions {
  /** Takes a photo now, where the device has a camera. */
  camera?: boolean
  /** The types that the dialog offers; any picture when absent. */
  accept?: string
  /** Several may be chosen; they are taken one after the other. */
  multiple?: boolean
}

/** Lets the user choose a picture file. On a phone without options, the gallery or the camera first. */
export function choosePicture(
  anchor: Element | null,
  take: (file: File) => unknown,
  options?: PickOptions,
): void {
  if (options?.camera === undefined && isPhone()) {
    const from = (camera: boolean) => () => choosePicture(anchor, take, { ...options, camera })
    menu(anchor, [
      { header: _t('Rasm qoʻshish') },
      { label: _t('Galereyadan tanlash'), icon: 'image', action: from(false) },
      { label: _t('Kamerada suratga olish'), icon: 'camera', action: from(true) },
    ])
    return
  }
  const input = h('input', {
    type: 'file',
    accept: (!options?.camera && options?.accept) || 'image/*',
    capture: options?.camera && 'environment',
    multiple: options?.multiple && !options.camera,
    onchange: async () => {
      for (const file of input.files ?? []) await take(file)
    },
  })
  input.click()
}

/** Gives the decoded picture to the work; undefined when the file is none. */
export async function withPicture<T>(
  file: Blob,
  work: (picture: HTMLImageElement) => T | Promise<T>,
): Promise<T | undefined> {
  if (file.type.includes('svg') && !isLightSvg(await file.text())) return undefined
  const address = URL.createObjectURL(file)
  try {
    const picture = new Image()
    picture.src = address
    const decoded = await picture.decode().then(
      () => true,
      () => false,
    )
    return decoded ? await work(picture) : undefined
  } finally {
    URL.revokeObjectURL(address)
  }
}

const JPEG_QUALITY = 0.9

/** The picture drawn anew at a width, as a data address. JPEG has no transparent places: they turn white. */
export function redrawn(picture: HTMLImageElement, width: number, type: 'image/png' | 'image/jpeg'): string {
  const height = Math.max(1, Math.round((picture.naturalHeight * width) / picture.naturalWidth))
  const canvas = h('canvas', { width, height })
  const pen = canvas.getContext('2d')
  if (!pen) throw new Error('No canvas to draw on')
  pen.imageSmoothingQuality = 'high'
  if (type === 'image/jpeg') {
    pen.fillStyle = '#fff'
    pen.fillRect(0, 0, canvas.width, canvas.height)
  }
  pen.drawImage(picture, 0, 0, canvas.width, canvas.height)
  return canvas.toDataURL(type, JPEG_QUALITY)
}

export function dataUrl(file: Blob): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader()
    reader.onload = () => resolve(String(reader.result))
    reader.onerror = () => reject(reader.error)
    reader.readAsDataURL(file)
  })
}
