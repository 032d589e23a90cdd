// The Russian papers by their id. A family is a file beside this one that exports its papers as one record.
import type { Papers } from '../records'

export const russianPapers: Papers = {}
