// Browsers give a PDF file the title of the window, and propose it as the file's name.

/** While the page is printed its title is the name of the document alone. */
export function startPrintTitle(name: () => string): void {
  let title = ''
  addEventListener('beforeprint', () => {
    title ||= document.title
    document.title = name()
  })
  addEventListener('afterprint', () => {
    if (title) document.title = title
    title = ''
  })
}
