// Once a day, and after each new version, the phone app tells its maker that it is in use: a random number of its own,
// the versions and the language, nothing else. The user can switch that off, and off means off.

import type { NativeBridge } from '../shell/base/native'
import { readSetting, removeSetting, settingNames, writeSetting } from '../shell/base/settings-store'
import { APP } from '../shell/start/config'
import { httpClient } from './device/plugins'

const SWITCH = 'kelvara.telemetry'
const ID = 'kelvara.telemetry.id'
const FIRST = 'kelvara.telemetry.id.first'
const LAST = 'kelvara.telemetry.last'
const VERSION = 'kelvara.telemetry.ver'
const PROBE = 'kelvara.telemetry.probe'

const DELAY = 8000
const DAY = 24 * 60 * 60 * 1000
const PATIENCE = 10_000

const isOn = () => readSetting(SWITCH) !== '0'

export const usageSwitch: NonNullable<NativeBridge['telemetry']> = {
  getEnabled: async () => isOn(),
  async setEnabled(on) {
    writeSetting(SWITCH, on ? '1' : '0')
    return on
  },
}

export function startUsage(): void {
  const isNew = !settingNames().some(name => name.startsWith('kelvara.'))
  setTimeout(() => {
    tellUsage(isNew).catch(() => {
      // No connection: the next page tries again.
    })
  }, DELAY)
}

/** Without a store nobody could switch it off, or keep it to once a day. */
function canRemember(): boolean {
  const works = writeSetting(PROBE, '1') && readSetting(PROBE) === '1'
  removeSetting(PROBE)
  return works
}

export async function tellUsage(isNew: boolean, now = Date.now()): Promise<void> {
  const site = APP.services?.site
  const request = httpClient()?.request
  if (!site || !request || !isOn() || !canRemember() || !/^\d+\.\d+\.\d+$/.test(APP.version)) return
  const previous = readSetting(VERSION)
  if (previous === APP.version && now - Number(readSetting(LAST) ?? 0) < DAY) return
  const { status } = await request({
    url: `${site}/api/ping`,
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    data: { id: identity(isNew), ...facts(previous) },
    connectTimeout: PATIENCE,
    readTimeout: PATIENCE,
  })
  // A service in trouble hears it again from the next page.
  if (status >= 500 || !isOn()) return
  writeSetting(LAST, String(now))
  writeSetting(VERSION, APP.version)
  writeSetting(FIRST, '0')
}

function identity(isNew: boolean): string {
  const known = readSetting(ID) ?? ''
  if (/^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/.test(known)) return known
  const id = crypto.randomUUID?.() ?? randomId()
  writeSetting(ID, id)
  writeSetting(FIRST, isNew ? '1' : '0')
  return id
}

function randomId(): string {
  const bytes = [...crypto.getRandomValues(new Uint8Array(16))]
  const hex = bytes.map((byte, at) => {
    const marked = at === 6 ? (byte & 0x0f) | 0x40 : at === 8 ? (byte & 0x3f) | 0x80 : byte
    return marked.toString(16).padStart(2, '0')
  })
  return [hex.slice(0, 4), hex.slice(4, 6), hex.slice(6, 8), hex.slice(8, 10), hex.slice(10)]
    .map(part => part.join(''))
    .join('-')
}

function facts(previous: string | null): Record<string, unknown> {
  const android = /Android (\d+(?:\.\d+)?)/.exec(navigator.userAgent)?.[0]
  const language = navigator.language.slice(0, 20)
  return {
    app: APP.version,
    platform: 'android',
    ...(android && { os: android }),
    channel: APP.channel ?? 'play',
    ...(language && { lang: language }),
    firstRun: readSetting(FIRST) === '1',
    ...(previous && previous !== APP.version && { prevVersion: previous }),
  }
}
