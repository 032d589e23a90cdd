/*
 * Appends the same thirty pages twenty times to one document and counts through weak references
 * how many loaded sources are still alive after each time.
 */
import * as writer from '@cantoo/pdf-lib'
import { expect, test } from 'vitest'
import { appendDocument } from '../../src/pdf/tools/join/merge'
import { publish } from '../../src/shell/base/publish'

const { PDFDocument } = writer

test('of twenty files that are merged one is in memory at a time', async () => {
  publish({ KelvaraPdfWriter: writer })
  const source = await PDFDocument.create()
  for (let i = 0; i < 30; i++) source.addPage().drawText(`${i}-sahifa`)
  const bytes = await source.save()
  const all = await PDFDocument.create()
  const read: WeakRef<object>[] = []
  // A function of its own, so that no variable holds `one` after it returns.
  const append = async () => {
    const one = await PDFDocument.load(bytes.slice())
    read.push(new WeakRef(one))
    await appendDocument(all, one, 'a.pdf')
  }
  let most = 0
  for (let i = 0; i < 20; i++) {
    await append()
    // A weak reference just made keeps its target until the current job ends, so a turn must pass
    // before collecting.
    await new Promise(resolve => setTimeout(resolve))
    gc?.()
    most = Math.max(most, read.filter(one => one.deref()).length)
  }
  console.log(`files in memory: ${most}`)
  expect([most <= 1, all.getPageCount()]).toEqual([true, 600])
})
