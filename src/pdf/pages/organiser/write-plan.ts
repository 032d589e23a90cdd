// Writes the arranged pages into the document, as one step.
import { _t } from '../../../shell/texts/translate'
import { changeFile } from '../../file/change-file'
import { loadForWriting } from '../../lib/writer'
import type { PdfScreen } from '../../screen/screen'
import { appendDocument } from '../../tools/join/merge'
import { underProgress } from '../../tools/progress'
import { arrangePages } from '../arrange'
import type { Sheet, Source } from './plan'

/** False when the user refused or cancelled it: the document is as it was. */
export function writePlan(screen: PdfScreen, open: Source, sheets: readonly Sheet[]): Promise<boolean> {
  const title = _t('Sahifalarni boshqarish')
  return changeFile(screen, title, plain =>
    underProgress(title, async tell => {
      const document = await loadForWriting(plain)
      /** Where the pages of each file begin. */
      const starts = new Map([[open, 0]])
      const added = new Set(sheets.map(({ source }) => source))
      added.delete(open)
      for (const source of added) {
        await tell(starts.size, added.size + 1, _t('Tayyorlanmoqda...'))
        starts.set(source, document.getPageCount())
        if (source.bytes)
          await appendDocument(document, await loadForWriting(source.bytes), source.name ?? '')
      }
      const order = sheets.map(({ source, page, turn }) => ({ page: (starts.get(source) ?? 0) + page, turn }))
      await arrangePages(document, order)
      await tell(1, 1, _t('Tayyorlanmoqda...'))
      return document.save({ addDefaultPage: false, updateFieldAppearances: false })
    }),
  )
}
