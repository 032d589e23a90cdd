// Whoever writes on a page of a phone has to read the letters that appear. A whole page or slide is too small for that: it
// comes closer while one writes.

/** The least size of letters that are being written, in px of the screen. Some browsers enlarge the window for smaller ones. */
export const LEGIBLE = 16

/** The size that the letters of a text have in the window, where nothing else enlarges it. */
export const letterSize = (text: Element): number => Number.parseFloat(getComputedStyle(text).fontSize) || 0
