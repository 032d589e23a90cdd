// The signatures that this device remembers, the newest first.
import { readSetting, writeSetting } from '../../../shell/base/settings-store'
import type { Picture } from './pictures'

const SETTING = 'kelvara.pdf.signs'
const MOST = 4

export function savedSignatures(): Picture[] {
  try {
    const list: unknown = JSON.parse(readSetting(SETTING) ?? '[]')
    return Array.isArray(list) ? list.flatMap(read) : []
  } catch {
    return [] // Not readable: none are remembered.
  }
}

function read(entry: Record<string, unknown> | null): Picture[] {
  const { url, w: width, h: height } = entry ?? {}
  const isPicture = typeof url === 'string' && /^data:image\/(png|jpeg);base64,/.test(url)
  return isPicture && typeof width === 'number' && typeof height === 'number' ? [{ url, width, height }] : []
}

export const rememberSignature = (picture: Picture): void =>
  write([picture, ...without(picture)].slice(0, MOST))

export const forgetSignature = (picture: Picture): void => write(without(picture))

const without = ({ url }: Picture) => savedSignatures().filter(other => other.url !== url)

const write = (list: readonly Picture[]) =>
  void writeSetting(
    SETTING,
    JSON.stringify(list.map(({ url, width, height }) => ({ url, w: width, h: height }))),
  )
