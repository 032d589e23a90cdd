// The word processor in the hand.
import { _t } from '../../shell/texts/translate'
import type { EditorTools } from '../bars/editor-bars'
import { aboutTool, alphabetCategories, fileTools } from './shared-tools'

/**
 * A function, so texts are translated and rows made only when the tools are asked for;
 * startPhoneEditor takes such a function and calls it at the first phone layout. A row names its
 * work by cmd, by press with a selector, or by list with a title. A cmd is no unique key:
 * wordCount stands both behind the dots and under Imlo. edits marks replace but not find, as only
 * the first changes the text. With pdf true, fileTools gives six rows, and alphabetCategories puts
 * two categories before Imlo, which makes eight in all.
 */
export const phoneDocTools = (): EditorTools => ({
  kind: 'doc',
  moreTitle: _t('Hujjat'),
  more: [
    ...fileTools(_t('Word fayli sifatida saqlash (.docx)'), { pdf: true }),
    '-',
    { cmd: 'find', label: _t('Topish') },
    { cmd: 'replace', label: _t('Topish va almashtirish'), edits: true },
    { cmd: 'wordCount', label: _t('Soʻzlar soni') },
    { cmd: 'navPane', label: _t('Navigatsiya paneli (sarlavhalar)') },
    '-',
    aboutTool(),
  ],
  tip: _t(
    '**Pastdagi tugmalar** bilan matnni qalin qiling, roʻyxat, rasm yoki jadval qoʻshing. Turkumlar: Matn, Paragraf, Qoʻshish...\n**⋮** — saqlash va doʻstlaringizga yuborish. Burchakdagi kichik tugma matnni **ekranga moslaydi** yoki sahifani koʻrsatadi.',
  ),
  categories: [
    {
      name: _t('Matn##tab'),
      tools: [
        { press: '#styles [aria-haspopup]', icon: 'brush', label: _t('Uslub') },
        { list: 'fontSize', title: _t('Harf oʻlchami'), sign: 'A', label: _t('Oʻlcham') },
        { cmd: 'bold', label: _t('Qalin') },
        { cmd: 'italic', label: _t('Kursiv') },
        { cmd: 'underline', label: _t('Tagiga chiziq') },
        { cmd: 'strikeThrough', label: _t('Oʻrtasidan chizish') },
        { cmd: 'colorMenu', label: _t('Harf rangi') },
        { cmd: 'highlightMenu', label: _t('Belgilash##highlight') },
        { cmd: 'growFont', sign: 'A⁺', label: _t('Kattaroq##font') },
        { cmd: 'shrinkFont', sign: 'A⁻', label: _t('Kichikroq##font') },
        { list: 'fontFamily', title: _t('Shrift'), sign: 'Ff', label: _t('Shrift') },
        { cmd: 'removeFormat', label: _t('Tozalash') },
      ],
    },
    {
      name: _t('Paragraf'),
      tools: [
        { cmd: 'justifyLeft', label: _t('Chapga') },
        { cmd: 'justifyCenter', label: _t('Markazga') },
        { cmd: 'justifyRight', label: _t('Oʻngga') },
        { cmd: 'justifyFull', label: _t('Ikki tomon') },
        { cmd: 'insertUnorderedList', label: _t('Roʻyxat') },
        { cmd: 'insertOrderedList', label: _t('Raqamli') },
        { cmd: 'listMenu', label: _t('Raqamlash turi') },
        { cmd: 'outdent', label: _t('Chapga surish##indent') },
        { cmd: 'indent', label: _t('Oʻngga surish##indent') },
        { cmd: 'spacingMenu', label: _t('Oraliq') },
        { cmd: 'shadeMenu', label: _t('Fon') },
        { cmd: 'paraDialog', label: _t('Paragraf sozlamalari') },
      ],
    },
    {
      name: _t('Qoʻshish##tab'),
      tools: [
        { cmd: 'image', label: _t('Rasm') },
        { cmd: 'tableMenu', label: _t('Jadval##table') },
        { cmd: 'link', label: _t('Havola') },
        { cmd: 'date', label: _t('Sana') },
        { cmd: 'symbolMenu', label: _t('Belgi') },
        { cmd: 'hr', label: _t('Chiziq') },
        { cmd: 'pageBreak', label: _t('Yangi sahifa') },
        { cmd: 'pageNumbers', label: _t('Sahifa raqami') },
        { cmd: 'headerFooter', label: _t('Kolontitul') },
        { cmd: 'tocMenu', label: _t('Mundarija') },
        { cmd: 'caption', label: _t('Rasm/jadval nomi') },
        { cmd: 'footnote', label: _t('Sahifa ostiga izoh') },
        { cmd: 'endnote', label: _t('Hujjat oxiriga izoh') },
        { cmd: 'mailMerge', label: _t('Ommaviy xat') },
      ],
    },
    {
      name: _t('Tekshirish'),
      tools: [
        { cmd: 'addComment', label: _t('Sharh qoʻshish') },
        { cmd: 'cmtPane', label: _t('Sharhlar') },
        { cmd: 'trackToggle', label: _t('Tuzatishlarni kuzatish') },
        { cmd: 'revPrev', label: _t('Oldingi##rev') },
        { cmd: 'revNext', label: _t('Keyingi##rev') },
        { cmd: 'revAccept', label: _t('Qabul qilish') },
        { cmd: 'revReject', label: _t('Rad etish') },
      ],
    },
    ...alphabetCategories(),
    {
      name: _t('Imlo'),
      tools: [
        { cmd: 'spellToggle', label: _t('Imlo tekshiruvi') },
        { cmd: 'spellNext', label: _t('Keyingi xato') },
        { cmd: 'spellRecheck', label: _t('Qayta tekshirish') },
        { cmd: 'wordCount', label: _t('Soʻzlar soni') },
      ],
    },
    {
      name: _t('Sahifa##tab'),
      tools: [
        { cmd: 'marginsMenu', label: _t('Hoshiya') },
        { cmd: 'orientMenu', label: _t('Yoʻnalish') },
        { cmd: 'sizeMenu', label: _t('Oʻlcham') },
      ],
    },
  ],
})
