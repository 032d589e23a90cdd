// The words that give away texts in Russian and in other Latin-written languages. Their lists are long, and come with the
// dictionary: before that no word is listed.

/** A small word of every text, or another one; undefined when it isn't listed. */
export type Listed = 'small' | 'other' | undefined

type Lists = Readonly<
  Record<'russianWord' | 'foreignWord', (word: string) => Listed> &
    Record<'isMake' | 'isSeries', (word: string) => boolean>
>

let lists: Lists | undefined

export async function loadForeignWords(): Promise<void> {
  lists ??= {
    ...(await import('./russian-words')),
    ...(await import('./english-words')),
    ...(await import('./makes')),
  }
}

/** Whether a Cyrillic word in small letters is Russian. */
export const russianWord = (word: string): Listed => lists?.russianWord(word)

/** The same of a Latin word and the languages of Europe. */
export const foreignWord = (word: string): Listed => lists?.foreignWord(word)

/** Whether a capitalised word is a make that stays in Latin letters; or, behind such a one, the name of its series. */
export const isMake = (word: string, behindMake: boolean): boolean =>
  lists !== undefined && (lists.isMake(word) || (behindMake && lists.isSeries(word)))
