// While a mark of the file is being changed, the page is drawn without it: it stands over the page.
import { hiddenIn, hideInFile } from '../../file/opening/open-file'
import { takenBy } from '../../screen/mark'
import type { PdfScreen } from '../../screen/screen'

export function startOriginals(screen: PdfScreen): void {
  const pageOf = new Map<string, number>()
  screen.on('marks', () => {
    const { file, view, unsaved } = screen
    if (!file) return
    for (const { of, page } of unsaved.marks) if (of) pageOf.set(of, page)
    const now = takenBy(unsaved.marks)
    const before = hiddenIn(file)
    const others = [...now].filter(id => !before.has(id)).concat([...before].filter(id => !now.has(id)))
    if (others.length === 0) return
    hideInFile(file, now)
    view.redraw(view.pages.filter(({ n }) => others.some(id => pageOf.get(id) === n)))
  })
}
