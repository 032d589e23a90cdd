// The words that give away texts in Russian and in other Latin-written languages. Their lists are long, and come with the
// dictionary: before that no word is listed.

/** A small word of every text, or another one; undefined when it isn't listed. */
export type Listed = 'small' | 'other' | undefined

type Lists = Readonly<Record<'russianWord' | 'foreignWord', (word: string) => Listed>>

let lists: Lists | undefined

export async function loadForeignWords(): Promise<void> {
  lists ??= { ...(await import('./russian-words')), ...(await import('./english-words')) }
}

/** Whether a Cyrillic word in small letters is Russian. */
export const russianWord = (word: string): Listed => lists?.russianWord(word)

/** The same of a Latin word and the languages of Europe. */
export const foreignWord = (word: string): Listed => lists?.foreignWord(word)
