// A stand-in for the printing side of the desktop shell. It makes the PDF of a page as the browser prints it, and keeps
// what was sent to the printer.
import type { BrowserContext } from 'playwright-core'

export interface PrinterStandIn {
  /** The PDF files that were printed. */
  readonly jobs: Buffer[]
  /** Adds it to the bridge of every page; a test's `open` takes it as `prepare`. */
  install(context: BrowserContext): Promise<void>
}

export function printer(): PrinterStandIn {
  const jobs: Buffer[] = []
  return {
    jobs,
    async install(context) {
      await context.exposeBinding('printerPagePdf', async ({ page }) =>
        (await page.pdf({ preferCSSPageSize: true })).toString('base64'),
      )
      await context.exposeFunction(
        'printerRun',
        (data: string) => void jobs.push(Buffer.from(data, 'base64')),
      )
      await context.exposeFunction('printerJob', (id: string) => jobs[Number(id)]?.toString('base64'))
      await context.addInitScript(putPrinter)
    },
  }
}

/** Runs in the page before its scripts. Bytes cross over as Base64. */
function putPrinter(): void {
  const outside = window as unknown as {
    mavrenNative?: object
    printerPagePdf(): Promise<string>
    printerRun(data: string): Promise<void>
    printerJob(id: string): Promise<string | undefined>
  }
  const toBytes = (text: string) => Uint8Array.from(atob(text), sign => sign.charCodeAt(0))
  outside.mavrenNative = {
    ...outside.mavrenNative,
    print: {
      printers: async () => [{ name: 'hp', displayName: 'HP LaserJet', isDefault: true }],
      pagePdf: async () => toBytes(await outside.printerPagePdf()),
      async run({ pdf }: { pdf: Uint8Array }) {
        await outside.printerRun(btoa(Array.from(pdf, code => String.fromCharCode(code)).join('')))
        return { ok: true }
      },
    },
    printHost: {
      async job(id: string) {
        const pdf = await outside.printerJob(id)
        return pdf && { pdf: toBytes(pdf), dpi: 72 }
      },
      ready(_: string, answer: object) {
        document.documentElement.dataset.answer = JSON.stringify(answer)
      },
    },
  }
}
