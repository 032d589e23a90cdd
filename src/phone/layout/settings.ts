// What the phone layer remembers. Without a store every page starts as if it were the first.
import { readSetting, writeSetting } from '../../shell/base/settings-store'

const key = (name: string) => `kelvara.m.${name}`

export const remembered = (name: string): string | null => readSetting(key(name))

export function remember(name: string, value: string): void {
  writeSetting(key(name), value)
}
