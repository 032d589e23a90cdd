// The print dialog of the desktop shell: printer, pages and paper, with the sheets in sight. A screen hands in its pages as
// a PDF; where there is no such shell, it prints through the dialog of the browser.

import { h } from '../../shell/base/dom'
import { native } from '../../shell/base/native'
import { _t } from '../../shell/texts/translate'
import { type ModalButton, modal } from '../../shell/ui/modal'
import { toast } from '../../shell/ui/toast'
import { type PrintSource, printSource } from '../layout/draw-sides'
import { choiceFields } from './choices'
import { createPreview } from './preview'
import type { PrintRequest } from './request'
import { type Chosen, printersOf, saveAsPdf, send, sidesOf } from './send'

type Step = 'print' | 'save'

let isOpen = false

export const PrintCenter = {
  /** The desktop shell prints; browsers and phones have dialogs of their own. */
  available: (): boolean => Boolean(native()?.print),

  /** Resolves when the dialog is done. While one is open, others are ignored. */
  async open(request: PrintRequest): Promise<void> {
    if (isOpen) return
    isOpen = true
    const fault = await dialog(request).finally(() => {
      isOpen = false
    })
    if (!fault) return
    toast(_t('Chop etishga tayyorlab boʻlmadi: {err}', { err: fault.message }), 5000)
    request.fallback()
  },
}

/** Gives the fault when the document could not be prepared at all. */
async function dialog(request: PrintRequest): Promise<Error | undefined> {
  const shell = native()?.print
  const printers = await printersOf(shell)
  const fields = choiceFields(request, printers)
  const preview = createPreview()
  const body = h('div', { class: 'print-center' }, fields.element, preview.element)
  const firstScope = request.scopes?.[0]?.k ?? null
  let scope = firstScope
  let source: PrintSource | undefined
  const given = new AbortController()
  let fault: Error | undefined

  async function load(key: string | null): Promise<PrintSource> {
    preview.say(_t('Tayyorlanmoqda...'))
    const bytes = await request.getPdf(key)
    if (!bytes) throw new Error(_t('Sahifalar olinmadi'))
    return printSource(new Uint8Array(bytes))
  }

  function take(key: string | null, loaded: PrintSource): void {
    scope = key
    source = loaded
    fields.setPages(loaded.sizes.length, request.current?.(key))
    show()
  }

  function show(): void {
    if (!source) return
    const choices = fields.read()
    if (isChosen(choices)) preview.show(source, sidesOf(source, choices), choices.color)
    else preview.say(_t('Sahifalarni yozing: masalan, 1-3, 7'))
  }

  let loading = load(firstScope).then(
    loaded => take(firstScope, loaded),
    (error: Error) => {
      console.error(error)
      fault = error
      given.abort()
    },
  )

  async function changeScope(): Promise<void> {
    const before = source
    source = undefined
    const key = fields.scope.value
    try {
      take(key, await load(key))
    } catch (error) {
      console.error(error)
      toast(_t('Tayyorlab boʻlmadi: {err}', { err: (error as Error).message }), 5000)
      fields.scope.value = scope ?? ''
      if (before) take(scope, before)
    }
  }
  fields.scope.addEventListener('change', () => {
    // One after the other: they all build their pages in the same place.
    loading = loading.then(changeScope)
  })
  fields.element.addEventListener('input', event => {
    if (event.target !== fields.scope) show()
  })

  const buttons: ModalButton<Step | null>[] = [{ label: _t('Bekor qilish'), value: null }]
  if (shell?.savePdf)
    buttons.push({ label: _t('PDF sifatida saqlash'), value: 'save', primary: printers.length === 0 })
  if (printers.length > 0) buttons.push({ label: _t('Chop etish'), value: 'print', primary: true })

  for (;;) {
    const step = await modal(_t('Chop etish'), body, buttons, given.signal)
    const isCancelled = !step && !fault
    // Also for those who leave: the pages of the next print are built in the same place.
    await loading
    if (isCancelled) return undefined
    if (fault) return fault
    const choices = fields.read()
    if (!step || !source) continue
    if (!isChosen(choices)) {
      toast(_t('Bunday sahifalar yoʻq'))
      setTimeout(fields.focusRange)
      continue
    }
    if (await carryOut(step, source, choices)) return undefined
  }

  /** False brings the dialog back, as it was. */
  async function carryOut(step: Step, from: PrintSource, choices: Chosen): Promise<boolean> {
    try {
      if (step === 'save') {
        toast(_t('Tayyorlanmoqda...'))
        const saved = await saveAsPdf(request, from, choices)
        if (saved) toast(_t('PDF saqlandi'))
        return saved
      }
      toast(_t('Printerga yuborilmoqda...'))
      // The page itself holds no more than the first scope.
      const direct = scope === firstScope ? request.direct : undefined
      if (await send({ ...request, direct }, from, choices)) toast(_t('Printerga yuborildi'))
      return true
    } catch (error) {
      console.warn('The sheets were not printed', error)
      toast(_t('Chop etib boʻlmadi: {err}', { err: (error as Error).message }), 5000)
      return false
    }
  }
}

const isChosen = (choices: ReturnType<ReturnType<typeof choiceFields>['read']>): choices is Chosen =>
  choices.pages !== null && choices.pages.length > 0
