// Where the lines of a written text stand in its box, in parts of the size of the letters.

export const LINE_HEIGHT = 1.22
/** From the top of a line to the foot of its letters. */
export const ASCENT = 0.95
/** Around the text. */
export const MARGIN = 0.15
