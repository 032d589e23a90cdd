// Blacks the marked places out, and takes care of their words where they stand elsewhere in the file.
import { _t } from '../../shell/texts/translate'
import { confirmDeleting } from '../../shell/ui/modal'
import { toast } from '../../shell/ui/toast'
import { changeFile } from '../file/change-file'
import { nameOf } from '../file/name'
import type { AreaMark } from '../screen/mark'
import type { PdfScreen } from '../screen/screen'
import { underProgress } from '../tools/progress'
import { pagesOf, redacted } from './redact'
import { stillSeen } from './still-seen'
import { askWords } from './words/ask-words'
import { withoutWords } from './words/leftovers'
import { blackedOutWords, standingWords } from './words/standing-words'

export const markedPlaces = ({ unsaved }: PdfScreen): AreaMark[] =>
  unsaved.marks.filter((mark): mark is AreaMark => mark.type === 'redact')

/**
 * Both early ways out, no marks and a declined question, come before changeFile, so the file isn't
 * touched then. The steps inside depend on their order: read the words, black out, look again, and
 * only then ask about words that stand elsewhere.
 */
export async function redact(
  screen: PdfScreen,
  takeTool: (tool: 'redact' | 'select') => void,
): Promise<void> {
  const marks = markedPlaces(screen)
  if (marks.length === 0) {
    toast(_t('Avval «Oʻchiriladigan joy» bilan belgilang'), 3500)
    takeTool('redact')
    return
  }
  const title = _t('Belgilanganlarni oʻchirish')
  const text = _t(
    '{n} ta belgilangan joydagi matn va rasmlar butunlay oʻchiriladi va qora boʻyaladi. Bu sahifalar ({p}) rasm koʻrinishiga oʻtadi — ulardagi matnni belgilab yoki qidirib boʻlmaydi. Davom etilsinmi?',
    { n: marks.length, p: pagesOf(marks).join(', ') },
  )
  if (!(await confirmDeleting(title, text, _t('Oʻchirish')))) return
  const isDone = await changeFile(
    screen,
    title,
    async plain => {
      const done = await underProgress(title, async tell => {
        // Has to run on the bytes from before: once redacted has made pictures of these pages,
        // there is no text left to read under the marks.
        const words = await blackedOutWords(plain, marks, tell)
        const bytes = await redacted(plain, marks, tell)
        const seen = await stillSeen(bytes, marks)
        // Throwing here means the callback gives changeFile no new bytes, even though the
        // blacked-out ones already exist.
        if (seen.length > 0)
          throw new Error(
            _t('Belgilangan joylar oʻchmadi, fayl oʻzgarmadi. Sahifalar: {p}', { p: seen.join(', ') }),
          )
        return { bytes, ...(await standingWords(bytes, words, nameOf(screen))) }
      })
      // Without a result from underProgress there are no bytes to go on with, so changeFile gets
      // null.
      if (!done) return null
      const { bytes, standing, closed } = done
      // Asked once the progress is over. With only closed files the dialog has no rows, so it
      // merely warns and the answer is an empty list.
      const going = standing.length + closed.length > 0 ? await askWords(title, standing, closed) : []
      return going.length > 0 ? withoutWords(bytes, going) : bytes
    },
    { blackensOut: true },
  )
  if (!isDone) return
  takeTool('select')
  toast(_t('Belgilangan joylar butunlay oʻchirildi. Faylga yozish uchun «Saqlash»'), 4500)
}
