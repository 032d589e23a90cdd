// What holds on a phone, asked by everybody who behaves otherwise there. `src/phone` decides it and sets the classes.

const has = (name: string) => document.documentElement.classList.contains(name)

/** The page shows its phone layout: bars for the thumb in place of a ribbon. */
export const isPhone = (): boolean => has('m-ui')

/** On a phone documents open to be read: nothing is changed until the user wants to edit. */
export const isReading = (): boolean => has('m-view')
