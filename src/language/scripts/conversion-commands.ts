// The commands that turn texts into another alphabet, the same in every editor.
import type { CommandTable } from '../../shell/frame/command'
import { _t } from '../../shell/texts/translate'
import type { Target } from './convert'

export const conversionCommands = <Context>(
  convert: (context: Context, target: Target) => unknown,
): CommandTable<Context> => ({
  toCyr: {
    label: 'Lotin yozuvini kirillga oʻgirish',
    short: 'Lotin →\nКирилл',
    icon: 'translit',
    run: context => convert(context, 'cyr'),
  },
  toLat: {
    label: 'Kirill yozuvini lotinga oʻgirish',
    short: 'Кирилл →\nLotin',
    icon: 'translit2',
    run: context => convert(context, 'lat'),
  },
  toNew: {
    label: 'Yangi alifboga',
    short: 'Yangi\nalifboga',
    tip: 'Matnni yangi oʻzbek alifbosiga oʻgirish: oʻ → ö, gʻ → ğ, sh → ş, ch → ç (internetsiz)',
    icon: 'abcNew',
    run: context => convert(context, 'new'),
  },
  fromNew: {
    label: 'Amaldagi lotinga',
    short: 'Amaldagi\nlotinga',
    tip: 'Yangi alifbodagi matnni amaldagi lotin alifbosiga qaytarish (internetsiz)',
    icon: 'abcOld',
    run: context => convert(context, 'old'),
  },
})

export const alphabetCommands: CommandTable<unknown> = {
  tryAlphabet: {
    label: 'Sinab koʻrish',
    short: 'Sinab\nkoʻrish',
    tip: 'Matnni yozib yoki qoʻyib, yangi alifbodagi koʻrinishini darhol koʻring',
    icon: 'abcTry',
    inReadOnly: true,
    run: tryAlphabet,
  },
}

/** Opens the dialog that shows texts in the new alphabet; resolves when it has closed. */
export async function tryAlphabet(): Promise<void> {
  await (await import('./new-alphabet-dialog')).open()
}

/** What people are told where texts in other languages were met. */
export const foreignStays = (): string => _t('Boshqa tildagi matn oʻzgarmadi')
