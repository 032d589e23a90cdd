// The signatures that this device remembers, the newest first.
import { ownList } from '../../../shell/base/own-lists'
import type { Picture } from './pictures'

const MOST = 4

const signatures = ownList('kelvara.pdf.signs', entries => entries.flatMap(read))

export const savedSignatures = signatures.now

/** Before the dialog needs them. */
export const loadSignatures = (): void => signatures.follow()

/** Older versions had shorter names for the sides. */
function read(entry: unknown): Picture[] {
  const { url, w, h, width = w, height = h } = (entry ?? {}) as Record<string, unknown>
  const isPicture = typeof url === 'string' && /^data:image\/(png|jpeg);base64,/.test(url)
  return isPicture && typeof width === 'number' && typeof height === 'number' ? [{ url, width, height }] : []
}

export const rememberSignature = (picture: Picture): void =>
  signatures.change(list => [picture, ...without(picture, list)].slice(0, MOST))

export const forgetSignature = (picture: Picture): void => signatures.change(list => without(picture, list))

const without = ({ url }: Picture, list: readonly Picture[]) => list.filter(other => other.url !== url)
