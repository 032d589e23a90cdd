// Nothing gets in and nothing calls out, also on pages opened from the disk.
import { join } from 'node:path'
import { pathToFileURL } from 'node:url'
import { expect, test } from 'vitest'
import { distFolder, startSuite } from './suite'

const suite = startSuite()

test.each([
  ['a web server', () => suite.address('doc.html?new=1')],
  ['the disk', () => `${pathToFileURL(join(distFolder, 'doc.html')).href}?new=1`],
])(
  'from %s a page works under its policy, and refuses whatever is not the suite’s own',
  async (_, address) => {
    const page = await suite.browser().newPage()
    await page.goto(address())
    await page.getByRole('button', { name: 'Oʻzbekcha' }).click()
    const refused = await page.evaluate(async () => {
      const refused: string[] = []
      // The listener has to be there before the first attempt, since a violation that has already
      // been reported isn't repeated.
      document.addEventListener('securitypolicyviolation', event => refused.push(event.effectiveDirective))
      const script = (fields: Partial<HTMLScriptElement>) =>
        document.head.append(Object.assign(document.createElement('script'), fields))
      script({ textContent: 'document.title = ""' })
      script({ src: 'https://kelvara.invalid/a.js' })
      // A refused fetch rejects. Uncaught, it would end the evaluation before the frame is tried.
      await fetch('https://kelvara.invalid/').catch(() => {})
      document.body.append(
        Object.assign(document.createElement('iframe'), { src: 'https://kelvara.invalid/' }),
      )
      // Violations are reported some time after the attempt. The loop ends with the fourth one, or
      // after 50 waits of 100 ms, and then the comparison below shows which is absent.
      for (let wait = 0; refused.length < 4 && wait < 50; wait++)
        await new Promise(resolve => setTimeout(resolve, 100))
      return refused
    })
    // Sorted, because the order of the reports isn't what is tested. The script directive stands
    // twice: once for the inline script, once for the one with a foreign address.
    expect(refused.sort()).toEqual(['connect-src', 'frame-src', 'script-src-elem', 'script-src-elem'])

    // The same policy must still let the page take typing and store it.
    await page.click('#editor')
    await page.keyboard.type('Salom')
    await page.getByText('Qurilmada saqlandi').waitFor()
    await page.close()
  },
)
