// The list of keys that F1 shows: those of commands by name, and the others with what they do.
import type { KeySection } from '../../editor/shortcuts'
import { _t } from '../../shell/texts/translate'

/**
 * Builds the sections of the key list, each a translated title and its rows in order. A row is
 * either a bare string such as 'autoSum', which names a command, or a pair of key text and a
 * translated explanation. Both kinds may stand in one section: 'clearContents' sits between the
 * pairs for Esc and Backspace. The pairs are plain text and bind nothing, so a key that changes
 * its work must have its pair changed here by hand. Key text isn't unique, since the bare arrows
 * appear under both movement and formulas. The texts are translated anew at each call.
 */
export const keySections = (): readonly KeySection[] => [
  { title: _t('Fayl'), rows: ['save', 'saveAs', 'openFile', 'newFile', 'print'] },
  {
    title: _t('Kataklar boʻylab yurish'),
    rows: [
      ['← ↑ → ↓', _t('Qoʻshni katakka')],
      ['Ctrl+← ↑ → ↓', _t('Maʼlumot chetiga')],
      ['Enter / Shift+Enter', _t('Pastga / yuqoriga (belgilangan qism ichida aylanadi)')],
      ['Tab / Shift+Tab', _t('Oʻngga / chapga; Tab bilan yozib Enter — keyingi qator boshiga')],
      ['Home', _t('Qator boshiga')],
      ['Ctrl+Home', _t('A1 katakka')],
      ['Ctrl+End', _t('Maʼlumotli oxirgi katakka')],
      ['PgUp / PgDn', _t('Bir ekran yuqoriga / pastga')],
      ['Alt+PgUp / Alt+PgDn', _t('Bir ekran chapga / oʻngga')],
      ['Ctrl+PgUp / Ctrl+PgDn', _t('Oldingi / keyingi varaq')],
    ],
  },
  {
    title: _t('Belgilash'),
    rows: [
      ['Shift+← ↑ → ↓', _t('Belgilangan qismni kengaytirish')],
      ['Ctrl+Shift+← ↑ → ↓', _t('Maʼlumot chetigacha belgilash')],
      ['Shift+Home', _t('Qator boshigacha belgilash')],
      ['Ctrl+Shift+Home / Ctrl+Shift+End', _t('Varaq boshigacha / oxirgi katakkacha belgilash')],
      ['Ctrl+Space', _t('Butun ustunni belgilash')],
      ['Shift+Space', _t('Butun qatorni belgilash')],
      ['Ctrl+A', _t('Hamma maʼlumotni belgilash')],
    ],
  },
  {
    title: _t('Yozish va tahrirlash'),
    rows: [
      ['F2', _t('Katakni tahrirlash; ichida — Kiritish ↔ Tahrirlash rejimi')],
      ['Esc', _t('Tahrirni bekor qilish')],
      'clearContents',
      ['Backspace', _t('Tozalab, qaytadan yozish')],
      ['Alt+Enter', _t('Katak ichida yangi qator')],
      ['Ctrl+Enter', _t('Yozilganni barcha belgilangan kataklarga kiritish')],
      'insertDate',
      'insertTime',
      'editNote',
      'openList',
    ],
  },
  {
    title: _t('Bufer va amallar'),
    rows: ['copy', 'cut', 'paste', 'pasteValues', 'undo', 'redo', 'fillDown', 'fillRight', 'find', 'replace'],
  },
  {
    title: _t('Formulalar'),
    rows: [
      ['=', _t('Formula boshlash')],
      'autoSum',
      'insertFn',
      ['F4', _t('Havolani qotirish: A1 → $A$1 → A$1 → $A1')],
      ['← ↑ → ↓', _t('Formula yozayotganda — katakni koʻrsatish')],
      'showFormulas',
      'recalc',
    ],
  },
  {
    title: _t('Format'),
    rows: [
      'bold',
      'italic',
      'underline',
      'strike',
      'numFormat',
      'fmtNumber',
      'fmtTime',
      'fmtDate',
      'fmtCurrency',
      'fmtPercent',
      'fmtGeneral',
      'outerBorder',
      'noBorders',
    ],
  },
  {
    title: _t('Qatorlar, ustunlar, varaqlar'),
    rows: [
      'insertCells',
      'deleteCells',
      'hideRows',
      'showRows',
      'hideCols',
      'showCols',
      'filter',
      'addSheet',
      'selectChart',
      'shortcuts',
    ],
  },
]
