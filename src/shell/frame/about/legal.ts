// The fourth tab: whose the suite is, and the packages it is built with, each with its licence text. The texts
// are a script of their own, made from the installed packages.

import { h } from '../../base/dom'
import { loadScriptOnce } from '../../base/load-script'
import { published } from '../../base/publish'
import { APP, dataT } from '../../start/config'
import { _t } from '../../texts/translate'
import { joined, privacyLink, termsLink } from './links'

export interface PackageLicence {
  name: string
  version: string
  /** Short name of the licence, such as "MIT". */
  licence: string
  text: string
}

export function legalSection(): HTMLElement {
  const { author, developer, year } = APP
  const pages = [termsLink(), privacyLink()].filter(page => page !== undefined)
  return h(
    'section',
    null,
    h('p', null, `© ${year} ${dataT(author)}`),
    developer &&
      h(
        'p',
        null,
        _t('Dasturni ishlab chiqqan va tarqatuvchi: {name}.', {
          name: dataT(developer.fullName ?? developer.name),
        }),
      ),
    pages.length > 0 && h('p', null, _t('Foydalanish shartlari:'), ' ', joined(pages)),
    h('h4', null, _t('Uchinchi tomon komponentlari')),
    h('div', { class: 'about-packages' }, h('p', { class: 'about-muted' }, _t('Yuklanmoqda...'))),
    h('h4', null, _t('Savdo belgilari')),
    h(
      'p',
      { class: 'about-muted' },
      _t(
        'Microsoft, Word, Excel va PowerPoint — Microsoft Corporation kompaniyasining savdo belgilari. Dastur bu kompaniya bilan bogʻliq emas, u tomonidan maʼqullanmagan va homiylik qilinmagan. Fayl formatlari bilan moslik faqat foydalanuvchilarga qulaylik uchun.',
      ),
    ),
  )
}

export async function fillLegal(section: HTMLElement): Promise<void> {
  const list = section.querySelector('.about-packages')
  const known = () => published<readonly PackageLicence[]>('kelvaraLicences')
  if (!known())
    await loadScriptOnce('scripts/licences.js').catch(() => {
      // The line below says that the list is missing.
    })
  const packages = known() ?? []
  if (packages.length === 0)
    list?.replaceChildren(h('p', { class: 'about-muted' }, _t('Litsenziyalar roʻyxati topilmadi.')))
  else list?.replaceChildren(...packages.map(entry))
}

const entry = ({ name, version, licence, text }: PackageLicence): HTMLElement =>
  h(
    'details',
    null,
    h('summary', null, h('b', null, name), ` ${version} — ${licence}. ${purpose(name)}`),
    h('pre', null, text),
  )

/** What a package does here; those that only help another one need no line. */
function purpose(name: string): string {
  if (name.startsWith('@fontsource/')) return _t('Shrift.')
  const purposes: Readonly<Record<string, string>> = {
    '@e965/xlsx': _t('Excel fayllarini oʻqish.'),
    fflate: _t('ZIP arxivlarni ochish va yozish.'),
    'pdfjs-dist': _t('PDF fayllarni koʻrsatish va Wordʼga aylantirish.'),
    '@cantoo/pdf-lib': _t('PDFʼga izoh va imzo yozish, sahifalar bilan ishlash.'),
  }
  return Object.hasOwn(purposes, name) ? (purposes[name] ?? '') : ''
}
