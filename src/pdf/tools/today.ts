// The day as papers write it.

/** "01.09.2026" */
export function today(): string {
  const now = new Date()
  const two = (value: number) => `${value}`.padStart(2, '0')
  return `${two(now.getDate())}.${two(now.getMonth() + 1)}.${now.getFullYear()}`
}
