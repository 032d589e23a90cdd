// Fields over which something was signed, stamped or written.

interface Placed {
  subtype: string
  /** Null where the file gives none, as for the window of a note. */
  rect: readonly number[] | null
}

/** Whether the annotation is a field that others of its page lie over. */
export function isSigned({ subtype, rect }: Placed, all: readonly Placed[]): boolean {
  const [x1 = 0, y1 = 0, x2 = 0, y2 = 0] = rect ?? []
  const reaches = (one: Placed) => {
    const [left = 0, bottom = 0, right = 0, top = 0] = one.rect ?? []
    return left < x2 && right > x1 && bottom < y2 && top > y1
  }
  return subtype === 'Widget' && all.some(one => !/^(?:Widget|Link|Popup)$/.test(one.subtype) && reaches(one))
}
