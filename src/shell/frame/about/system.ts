// Which version this is and what it runs on. The browser tells a little; a desktop shell tells the rest.

import { type NativeAppInfo, native } from '../../base/native'
import { APP } from '../../start/config'
import { _t } from '../../texts/translate'
import { rowsOf, table } from './rows'

export function systemTable(): HTMLElement {
  const rows = table([
    [_t('Versiya'), APP.version],
    [_t('Chiqarilgan sana'), APP.buildDate],
  ])
  void systemInfo().then(info => rows.append(...rowsOf(systemRows(info))))
  return rows
}

async function systemInfo(): Promise<NativeAppInfo> {
  const engine = /Chrome\/([\d.]+)/.exec(navigator.userAgent)?.[1]
  const seen: NativeAppInfo = { chrome: engine, platform: navigator.platform }
  try {
    return { ...seen, ...(await native()?.appInfo?.()) }
  } catch {
    // The browser's own answers are enough for the table.
    return seen
  }
}

function systemRows({ platform, os, arch, portable, packaged, ...components }: NativeAppInfo) {
  const system = [platform === 'win32' ? 'Windows' : platform, os, arch]
  const kind = portable
    ? _t('Koʻchma (portable) versiya')
    : packaged === false
      ? _t('Ishlab chiqish rejimi')
      : undefined
  return [
    ...Object.entries(components).map(
      ([name, version]) =>
        [
          name.charAt(0).toUpperCase() + name.slice(1),
          typeof version === 'string' ? version : undefined,
        ] as const,
    ),
    [_t('Tizim'), system.filter(Boolean).join(' ')] as const,
    [_t('Turi'), kind] as const,
  ]
}
