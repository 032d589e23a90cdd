/** The bullets of levels 0 to 8, where a paragraph names none. */
export const LVL_BU = ['•', '–', '▪', '•', '–', '▪', '•', '–', '▪'] as const
