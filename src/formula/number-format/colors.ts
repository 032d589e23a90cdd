// The colours a format code can name.

const NAMED: Readonly<Record<string, string>> = {
  black: '#000000',
  white: '#ffffff',
  red: '#ff0000',
  green: '#008000',
  blue: '#0000ff',
  yellow: '#ffff00',
  magenta: '#ff00ff',
  cyan: '#00ffff',
}

/** [Color1] to [Color56]: the standard palette of workbook files from its ninth entry on. */
const NUMBERED = (
  '000000 ffffff ff0000 00ff00 0000ff ffff00 ff00ff 00ffff 800000 008000 000080 808000 800080 008080 ' +
  'c0c0c0 808080 9999ff 993366 ffffcc ccffff 660066 ff8080 0066cc ccccff 000080 ff00ff ffff00 00ffff ' +
  '800080 800000 008080 0000ff 00ccff ccffff ccffcc ffff99 99ccff ff99cc cc99ff ffcc99 3366ff 33cccc ' +
  '99cc00 ffcc00 ff9900 ff6600 666699 969696 003366 339966 003300 333300 993300 993366 333399 333333'
).split(' ')

/** The colour of a bracket's content, or null when it names none. */
export function colorOf(content: string): string | null {
  const name = content.toLowerCase()
  if (Object.hasOwn(NAMED, name)) return NAMED[name] ?? null
  const number = /^color\s*(\d+)$/.exec(name)?.[1]
  const known = number && NUMBERED[Number(number) - 1]
  return known ? `#${known}` : null
}
