/*
 * Checks the wording of the save status and, above all, which case wins when several hold. Each
 * row spreads the settled `saved` state, overrides only what it is about, and compares the whole
 * text. A row with two causes fixes their order: a full store, for instance, is told even while
 * the user is busy.
 */
import { expect, test } from 'vitest'
import { type SaveState, statusText } from './status-text'

const saved: SaveState = { failed: false, saving: false, hasRecord: true, saved: true, file: null }
const file = {
  name: 'Hisobot.docx',
  writeBackOn: true,
  failed: false,
  differs: false,
  writing: false,
  writtenAt: 0,
}
const off = { ...file, writeBackOn: false }
/**
 * Built from local parts because the status reads local hours and minutes, so 09:07 comes out in
 * whatever time zone the test runs. Both numbers need their leading zero.
 */
const writtenAt = new Date(2026, 0, 5, 9, 7).getTime()

test.each<[string, SaveState]>([
  ['Saqlashda xato! Qayta urinilmoqda...', { ...saved, failed: true, saving: true }],
  ['Saqlashda xato: qurilmada joy yoʻq', { ...saved, failed: 'FULL', busy: 'Faylga yozilmoqda...' }],
  ['Faylga yozilmoqda...', { ...saved, busy: 'Faylga yozilmoqda...', file }],
  ['Boshqa oynada oʻchirilgan', { ...saved, deleted: true }],
  ['Saqlanmoqda...', { ...saved, saving: true, hasRecord: false }],
  ['', { ...saved, hasRecord: false }],
  ['Qurilmada saqlandi (faylga emas)', { ...saved, file: { ...off, differs: true, writtenAt } }],
  ['Faylga saqlandi 09:07', { ...saved, file: { ...off, writtenAt } }],
  ['Fayl:\u00A0Hisobot.docx', { ...saved, file: off }],
  [
    'Qurilmada saqlandi · faylga yozib boʻlmadi (fayl band?)',
    { ...saved, file: { ...file, failed: true, differs: true } },
  ],
  ['Qurilmada saqlandi · faylga yoziladi...', { ...saved, file: { ...file, writing: true, writtenAt } }],
  ['Faylga saqlandi 09:07', { ...saved, file: { ...file, writtenAt } }],
  ['Fayl:\u00A0Hisobot.docx', { ...saved, file }],
  ['Qurilmada saqlandi', saved],
  ['Saqlandi', { ...saved, saved: false }],
])('%s', (text, state) => {
  expect(statusText(state)).toBe(text)
})
