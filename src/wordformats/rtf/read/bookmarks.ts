// Places with names, to which links lead. Each piece of text says in which ones it stands.
import { PLAIN, type Reading } from './reading'

/** More at one place are damage, and each piece of text names them all. */
const MOST = 32

export function beginBookmark({ story }: Reading, name: string): void {
  story.places = [...story.places, name].slice(-MOST)
  story.empty.add(name)
}

/** One without text still has its place. */
export function endBookmark({ story }: Reading, name: string): void {
  if (story.places.includes(name) && story.empty.has(name)) {
    story.pieces.push({ html: '', look: PLAIN, places: story.places })
    story.empty.clear()
  }
  story.places = story.places.filter(one => one !== name)
}
