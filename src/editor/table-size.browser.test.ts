/*
 * Plays the touch events of a finger on the picker, and checks that the size is shown while it
 * slides but handed over only at the end.
 */
import { expect, test } from 'vitest'
import { sizePicker, type TableSize } from './table-size'
import './table-size.css'

test('a finger slides to the size of a table and lets go there', () => {
  const chosen: TableSize[] = []
  const picker = sizePicker(size => chosen.push(size))
  document.body.append(picker)
  const [first, , , fourth] = picker.querySelectorAll('button')
  const touch = (type: string, over = first) => {
    const { x = 0, y = 0 } = over?.getBoundingClientRect() ?? {}
    // 2 pixels in, so that the point lies on the square. The target stays the first one, as with a
    // real touch.
    const finger = new Touch({ identifier: 0, target: first as Element, clientX: x + 2, clientY: y + 2 })
    const touches = type === 'touchend' ? [] : [finger]
    first?.dispatchEvent(new TouchEvent(type, { touches, bubbles: true, cancelable: true }))
  }
  touch('touchstart')
  touch('touchmove', fourth)
  expect(chosen).toEqual([])
  expect(picker.querySelector('.tgrid-label')?.textContent).toBe('4 × 1 jadval')
  touch('touchend')
  expect(chosen).toEqual([{ rows: 1, columns: 4 }])
})
