/*
 * Opens four screens in turn and clicks through their ribbon tabs: the panel that becomes active
 * must hold at least one command, and no icon may be without its drawing.
 */
import { expect, test } from 'vitest'
import { startSuite } from './suite'

const suite = startSuite()

test.each([['doc.html?new=1'], ['sheet.html?new=1'], ['slides.html?new=1'], ['pdf.html']])(
  'every tab of the ribbon of %s opens, with commands that somebody has added and drawn',
  async address => {
    const page = await suite.open(address)
    const tabs = page.locator('.tabs [data-tab]')
    await tabs.first().waitFor()
    for (const tab of await tabs.all()) {
      await tab.click()
      expect(await page.locator('.ribbon .panel.active [data-cmd]').count()).toBeGreaterThan(0)
      expect(await page.locator('svg.ico:empty').count()).toBe(0)
    }
    await page.context().close()
  },
)
