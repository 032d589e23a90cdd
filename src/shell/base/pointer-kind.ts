// Whether fingers or a mouse work the page. It stands alone, so that the smallest page can ask.

export const coarsePointer = () => matchMedia('(pointer: coarse)')

/** The primary pointer is a finger now. */
export const isTouch = (): boolean => coarsePointer().matches
