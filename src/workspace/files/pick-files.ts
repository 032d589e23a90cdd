// Lets the user choose any number of files from the device.
import { h } from '../../shell/base/dom'

/** `accept` names the types that the dialog offers. Empty when none was chosen. */
export function pickFiles(accept: string): Promise<File[]> {
  return new Promise(resolve => {
    const input = h('input', { type: 'file', accept, multiple: true, hidden: true })
    const done = () => {
      input.remove()
      resolve([...(input.files ?? [])])
    }
    input.addEventListener('change', done)
    input.addEventListener('cancel', done)
    document.body.append(input)
    input.click()
  })
}
