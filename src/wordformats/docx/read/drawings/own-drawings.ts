// Pictures name the drawing that they are in their file, and remember how they stood on the page at first.
import { nameOfWords } from '../../own-words'
import { nameOf, ownPicture, stateOf } from '../../picture-looks'

export function namedDrawing(drawing: Element, pictures: HTMLImageElement[]): HTMLImageElement[] {
  const name = pictures.length > 0 ? nameOfWords(drawing) : ''
  for (const [index, { dataset }] of pictures.entries())
    dataset['own'] = `${name} ${index + 1}/${pictures.length}`
  return pictures
}

/** Gives what takes down how the pictures of a paragraph stand, once all of them have their place. */
export function watchPictures(block: Element): () => void {
  const pictures = [...block.querySelectorAll<HTMLElement>('img[data-own]')]
  const onLines = new Set(pictures.filter(({ dataset }) => dataset['line'] !== undefined))
  return () => {
    for (const picture of pictures) {
      const own = ownPicture(picture.dataset['own'])
      const line = onLines.has(picture) ? picture.closest<HTMLElement>('[data-line]') : null
      if (own)
        picture.dataset['own'] = nameOf({
          ...own,
          ...stateOf(picture, line ? alignAt(line.style.textAlign) : ''),
        })
    }
  }
}

/** Where a line stands that a picture has for itself. */
export const alignAt = (align: string): string => `line:${align || 'left'}`
