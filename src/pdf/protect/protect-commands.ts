// Passwords, blacked-out places, what is removed before sharing, and fields that become part of their page.
import type { PdfCommands } from '../screen/commands'
import type { PdfScreen } from '../screen/screen'
import { attempt } from '../tools/attempt'

/**
 * The dialogs and the code that rewrites files are loaded when a command first needs them, not
 * with the list of commands. The platform keeps a loaded module, so later calls don't load it
 * again.
 */
const tools = () => import('./protect-tools')

/**
 * Turns work on a screen into a command. Without an open file nothing starts, not even the loading
 * of the tools. The work is handed to attempt as a function, so the import happens inside it and a
 * failed load rejects the same promise as a failure of the work itself.
 */
const command =
  (work: (screen: PdfScreen) => Promise<unknown>) =>
  (screen: PdfScreen): unknown =>
    screen.file && attempt(() => work(screen))

/** `takeTool` puts the tool that marks places into the user's hand. */
export const protectCommands = (takeTool: (tool: 'redact' | 'select') => void): PdfCommands => ({
  protect: {
    label: 'Parol qoʻyish',
    tip: 'Ochish uchun parol va ruxsatlar (chop etish, nusxalash, oʻzgartirish)',
    icon: 'lock',
    run: command(async screen => (await tools()).protect(screen)),
  },
  unprotect: {
    label: 'Parolni olib tashlash',
    short: 'Parolni olib\ntashlash',
    tip: 'Parolni olib tashlash (fayl muallifi ruxsat bergan boʻlsa)',
    icon: 'unlock',
    run: command(async screen => (await tools()).unprotect(screen)),
  },
  redact: {
    label: 'Oʻchiriladigan joy',
    short: 'Oʻchiriladigan\njoy',
    tip: 'Oʻchirilishi kerak boʻlgan matn yoki rasmni belgilash',
    icon: 'redact',
    // Not wrapped like the others: it only changes the tool in hand and leaves the file as it is.
    // The removal is a command of its own, applyRedaction, which gets takeTool as well.
    run: () => takeTool('redact'),
  },
  applyRedaction: {
    label: 'Belgilanganlarni oʻchirish',
    short: 'Belgilanganlarni\noʻchirish',
    tip: 'Belgilangan joylardagi matn va rasmlarni butunlay oʻchirish',
    icon: 'redactApply',
    run: command(async screen => (await import('./redact-command')).redact(screen, takeTool)),
  },
  checkHidden: {
    label: 'Ulashishdan oldin tekshirish',
    short: 'Ulashishdan oldin\ntekshirish',
    tip: 'Yashirin maʼlumotlarni (muallif, izohlar, ilova fayllar, skriptlar) topish va olib tashlash',
    icon: 'shieldCheck',
    run: command(async screen => (await tools()).checkHidden(screen)),
  },
  formCsv: {
    label: 'CSV ga olish',
    tip: 'Forma maydonlari qiymatlarini CSV jadval qilib saqlash',
    icon: 'csv',
    inReadOnly: true,
    run: command(async screen => (await tools()).saveValues(screen)),
  },
  flatten: {
    label: 'Yassilash',
    tip: 'Maydonlar va izohlarni sahifaning oddiy qismiga aylantirish (keyin oʻzgarmaydi)',
    icon: 'flatten',
    run: command(async screen => (await tools()).flatten(screen)),
  },
})
