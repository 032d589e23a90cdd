// Pages as people write them: "1-3, 7, 9-".

/** Their indexes from 0, in the written order, or null when the text names no page or can't be understood. */
export function parseRange(text: string, count: number): number[] | null {
  const pages: number[] = []
  for (const part of text.split(/[\s,;]+/).filter(Boolean)) {
    const range = /^(\d*)[-–—](\d*)$/.exec(part)
    const [from, to] = range
      ? [Number(range[1] || 1), Number(range[2] || count)]
      : [Number(part), Number(part)]
    if (!range && !/^\d+$/.test(part)) return null
    for (let page = Math.max(1, from); page <= Math.min(count, to); page++) pages.push(page - 1)
  }
  return pages.length > 0 ? pages : null
}

/** Of pages that count from 1, in their order. */
export function writtenRange(pages: readonly number[]): string {
  const runs: [number, number][] = []
  for (const page of pages) {
    const last = runs.at(-1)
    if (last?.[1] === page - 1) last[1] = page
    else runs.push([page, page])
  }
  return runs.map(([from, to]) => (from === to ? `${from}` : `${from}-${to}`)).join(', ')
}
