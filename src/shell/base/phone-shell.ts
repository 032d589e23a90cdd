// The runtime of the phone app around the page. It carries plugins that are looked up by name; anywhere
// else there are none. Everything but haptics and full screen reaches the phone through the native bridge.
import { published } from './publish'

interface PhoneRuntime {
  isNativePlatform?(): boolean
  isPluginAvailable?(name: string): boolean
  registerPlugin?(name: string): unknown
  Plugins?: Readonly<Record<string, unknown>>
}

const runtime = (): PhoneRuntime | undefined => published<PhoneRuntime>('Capacitor')

export const inPhoneShell = (): boolean => runtime()?.isNativePlatform?.() === true

/** The plugin, if this shell has it. An older shell may lack some of its members. */
export function phonePlugin<T>(name: string): Partial<T> | undefined {
  if (!inPhoneShell()) return undefined
  const known = runtime()?.Plugins?.[name]
  if (known) return known as Partial<T>
  const available = runtime()?.isPluginAvailable?.(name)
  return available ? (runtime()?.registerPlugin?.(name) as Partial<T> | undefined) : undefined
}
