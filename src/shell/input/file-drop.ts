// Files dragged onto the page from outside. What is dragged inside the page, such as a text, stays the browser's
// business.

export interface FileDrop {
  /** Files are over the window, or no longer. */
  hover(on: boolean): void
  take(files: readonly File[]): void
}

export function startFileDrop({ hover, take }: FileDrop): void {
  // Every element that the pointer crosses tells of an entering and a leaving.
  let inside = 0
  const count = (now: number) => {
    inside = Math.max(0, now)
    hover(inside > 0)
  }
  const onFiles = (type: 'dragenter' | 'dragover' | 'dragleave' | 'drop', act: (event: DragEvent) => void) =>
    addEventListener(type, event => {
      if (!event.dataTransfer?.types.includes('Files')) return
      event.preventDefault()
      act(event)
    })
  onFiles('dragenter', () => count(inside + 1))
  onFiles('dragleave', () => count(inside - 1))
  onFiles('dragover', () => {})
  onFiles('drop', ({ dataTransfer }) => {
    count(0)
    const files = [...(dataTransfer?.files ?? [])]
    if (files.length > 0) take(files)
  })
}
