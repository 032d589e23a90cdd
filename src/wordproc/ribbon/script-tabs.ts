// The alphabets of Uzbek: Latin and Cyrillic, and the new alphabet.
import { letterGroup, tryGroup } from '../../language/scripts/ribbon-groups'
import type { RibbonPanel } from '../../shell/frame/ribbon'
import { _t } from '../../shell/texts/translate'
import { big } from './controls'

/**
 * Describes the two alphabet tabs: this one converts between Latin and Cyrillic and mends
 * apostrophes, the next one deals with the new alphabet. Both end in a group that holds only a
 * hint. A hint has no command, so panels.ts keeps it, but doesn't count it when deciding whether a
 * tab has anything to offer. The examples for automatic correction are passed in for {misol},
 * apart from the sentence that is translated.
 */
export const cyrillicTab = (): RibbonPanel => ({
  tab: 'translit',
  label: _t('Lotin ↔ Кирилл'),
  groups: [
    {
      label: _t('Oʻgirish'),
      blocks: [
        big('toCyr', 'translit', _t('Lotin →\nКирилл'), _t('Lotin yozuvini kirillga oʻgirish')),
        big('toLat', 'translit2', _t('Кирилл →\nLotin'), _t('Kirill yozuvini lotinga oʻgirish')),
      ],
    },
    {
      label: _t('Oʻ, gʻ va tutuq belgisi'),
      blocks: [
        big(
          'fixApos',
          'replace',
          _t('Oʻ, gʻ ni\ntoʻgʻrilash'),
          _t("Butun hujjatda o', g' va tutuq belgisini rasmiy koʻrinishga keltirish: Oʻzbek, bogʻ, maʼno"),
        ),
        {
          ...big(
            'aposAuto',
            'check',
            _t('Yozganda\navtomatik'),
            _t('Yozayotganda soʻzlar oʻzi toʻgʻrilanadi: {misol}', {
              misol: "o'zbek → oʻzbek, g'isht → gʻisht, ma'no → maʼno",
            }),
          ),
          id: 'aposAutoBtn',
        },
      ],
    },
    {
      label: _t('Qanday ishlaydi'),
      blocks: [
        {
          hint: _t(
            'Belgilangan matn, belgilanmasa butun hujjat oʻgiriladi. Internet bor boʻlsa onlayn xizmat, boʻlmasa ichki qoidalar ishlaydi; formatlash saqlanadi.',
          ),
        },
      ],
    },
  ],
})

/**
 * Between its own conversion buttons and the hint it takes two groups made by the language code,
 * calling them each time the tab is built. They pass through the same check in panels.ts as the
 * groups written here, so a button in them needs a known command or attributes of its own to stay.
 */
export const newAlphabetTab = (): RibbonPanel => ({
  tab: 'alifbo',
  label: _t('Yangi alifbo'),
  groups: [
    {
      label: _t('Oʻgirish'),
      blocks: [
        big(
          'toNew',
          'abcNew',
          _t('Yangi\nalifboga'),
          _t('Matnni yangi oʻzbek alifbosiga oʻgirish: oʻ → ö, gʻ → ğ, sh → ş, ch → ç (internetsiz)'),
        ),
        big(
          'fromNew',
          'abcOld',
          _t('Amaldagi\nlotinga'),
          _t('Yangi alifbodagi matnni amaldagi lotin alifbosiga qaytarish (internetsiz)'),
        ),
      ],
    },
    letterGroup(),
    tryGroup(),
    {
      label: _t('Qanday ishlaydi'),
      blocks: [
        {
          hint: _t(
            'Belgilangan matn, belgilanmasa butun hujjat internetsiz oʻgiriladi. Havolalar, pochta manzillari va xorijiy soʻzlar oʻzgarmaydi.',
          ),
        },
      ],
    },
  ],
})
