// A menu in which one of a few values is chosen. The current one has a tick.
import { menu } from '../../shell/ui/menu'

export function choices<Value extends string>(
  anchor: Element | null | undefined,
  values: readonly (readonly [value: Value, label: string])[],
  current: Value | undefined,
  choose: (value: Value) => void,
): void {
  menu(
    anchor ?? null,
    values.map(([value, label]) => ({
      label,
      on: value === current,
      action: () => choose(value),
    })),
    anchor ? {} : { x: innerWidth / 2 - 100, y: innerHeight / 3, focus: true },
  )
}
