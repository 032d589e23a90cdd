/** Opens the About box; true when closed with its button, null when dismissed. */
export const about = async (): Promise<boolean | null> => (await import('./about')).about()
