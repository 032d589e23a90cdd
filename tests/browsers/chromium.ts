// Chromium, driven as in all other tests of pages. The roads run here too, so that all browsers are held to the same.
import { chromium } from 'playwright-core'
import { type Engine, jsonCall, KEYS, type KeyStep, type PointerStep } from './engine'

/**
 * Steps carry WebDriver's codes, while Playwright wants names, so KEYS is searched backwards: the
 * code of Enter gives "Enter". A plain letter is not found and passes as it is.
 */
const nameOf = (value: string): string => Object.keys(KEYS).find(name => KEYS[name] === value) ?? value

export async function startChromium(program: string): Promise<Engine> {
  const browser = await chromium.launch({ executablePath: program })
  const context = await browser.newContext({
    viewport: { width: 1280, height: 800 },
    permissions: ['clipboard-read', 'clipboard-write'],
  })
  const page = await context.newPage()
  // Without a listener Playwright dismisses dialogs; here they are accepted, as in Firefox's
  // session.
  page.on('dialog', dialog => void dialog.accept())
  const doStep = async (step: KeyStep | PointerStep) => {
    if (step.type === 'keyDown') await page.keyboard.down(nameOf(step.value))
    else if (step.type === 'keyUp') await page.keyboard.up(nameOf(step.value))
    else if (step.type === 'pointerMove') await page.mouse.move(step.x, step.y)
  }
  return {
    async open(url) {
      await page.goto(url)
    },
    // `args` is JSON already; stringified once more it becomes a string literal inside the
    // evaluated source, which jsonCall's function parses again.
    call: (source, args) => page.evaluate(`(${jsonCall(source)})(${JSON.stringify(args)})`),
    async act(sources) {
      for (const { actions } of sources) {
        // The count starts anew with each source, so two presses within one act carry 1 and 2 and
        // make a double click, while presses of separate acts stay single.
        let clicks = 0
        for (const step of actions) {
          const button = 'button' in step && step.button === 2 ? 'right' : 'left'
          if (step.type === 'pointerDown') await page.mouse.down({ button, clickCount: ++clicks })
          else if (step.type === 'pointerUp') await page.mouse.up({ button, clickCount: clicks })
          else await doStep(step)
        }
      }
    },
    paper: () => page.pdf({ preferCSSPageSize: true, printBackground: true }),
    close: () => browser.close(),
  }
}
