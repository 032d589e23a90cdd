// Fields of forms: blanks for text, boxes to tick and lists to choose from.

import { attr, deep, kids } from '../../office/open-document/xml'
import type { XmlElement } from '../../office/plain-tree'
import { xmlText } from '../../office/xml-text'
import { element as said } from './looks/rules'
import type { Odt } from './odt'

/** The box of an old form, which stands in the text by itself. */
export function markedControl(mark: XmlElement): string {
  // Compares the end of the type, which may have a prefix. Other marks, and those without a type,
  // show nothing.
  if (!attr(mark, 'type')?.endsWith('FORMCHECKBOX')) return ''
  // One setting with the value `true` among the children is enough for a tick.
  const isTicked = kids(mark).some(setting => attr(setting, 'value') === 'true')
  // The text comes without a run around it, unlike what `controlXml` gives.
  return `<w:t>${isTicked ? '☒' : '☐'}</w:t>`
}

/** A control of today with what it shows. */
export function controlXml(odt: Odt, place: XmlElement, look: string): string {
  const id = attr(place, 'control')
  // Forms may lie within forms, so their descendants are searched at any depth.
  const forms = deep(odt.file.content, 'forms').flatMap(form => deep(form, '*'))
  // A place without an id finds nothing, even if some control has no id either.
  const control = forms.find(one => id !== undefined && attr(one, 'id') === id && one.prefix === 'form')
  if (!control) return ''
  const label = attr(control, 'label') ?? ''
  // What was filled in goes before the value that the form began with; an empty entry counts as
  // filled in.
  const value = attr(control, 'current-value') ?? attr(control, 'value') ?? ''
  const properties = look && `<w:rPr>${look}</w:rPr>`
  // Empty text gives no run at all, so a control without a label leaves no trace beside it.
  const run = (text: string) =>
    text && `<w:r>${properties}<w:t xml:space="preserve">${xmlText(text)}</w:t></w:r>`
  // The kind comes last among the properties. Empty content is replaced by four wide spaces, so
  // that the blank can still be seen and clicked.
  const framed = (kind: string, content: string) =>
    `<w:sdt><w:sdtPr>${said('alias', xmlText(attr(control, 'name') ?? ''))}${said('id', odt.newId())}${kind}</w:sdtPr>` +
    `<w:sdtContent>${run(content || '\u2002\u2002\u2002\u2002')}</w:sdtContent></w:sdt>`
  switch (control.localName) {
    case 'checkbox': {
      // As with the values, the present state counts before the first one: `unchecked` now and
      // `checked` at first gives an empty box.
      const isTicked = (attr(control, 'current-state') ?? attr(control, 'state')) === 'checked'
      const box =
        `<w14:checkbox><w14:checked w14:val="${isTicked ? 1 : 0}"/>` +
        '<w14:checkedState w14:val="2612" w14:font="MS Gothic"/><w14:uncheckedState w14:val="2610" w14:font="MS Gothic"/></w14:checkbox>'
      // The label stands behind the control and not in it, so a click on the box doesn't replace
      // it.
      return framed(box, isTicked ? '☒' : '☐') + run(label && ` ${label} `)
    }
    // Becomes plain text that shows the choice and can't be clicked.
    case 'radio': {
      const isChosen = (attr(control, 'current-selected') ?? attr(control, 'selected')) === 'true'
      return run(`${isChosen ? '◉' : '○'} ${label} `)
    }
    case 'text':
    case 'textarea':
    case 'formatted-text':
    case 'number':
    case 'date':
    case 'time':
      return framed('<w:text/>', value)
    case 'listbox':
    case 'combobox': {
      const options = kids(control).filter(({ localName }) => /^(option|item)$/.test(localName))
      // The label serves as the value too, so each is listed once: A, B, A and an empty one give A
      // and B.
      const labels = [...new Set(options.map(option => attr(option, 'label') ?? ''))].filter(Boolean)
      const chosen = options.find(option =>
        ['current-selected', 'selected'].some(name => attr(option, name) === 'true'),
      )
      const items = labels.map(
        text => `<w:listItem w:displayText="${xmlText(text)}" w:value="${xmlText(text)}"/>`,
      )
      const kind = control.localName === 'listbox' ? 'dropDownList' : 'comboBox'
      // Without a chosen option, as when the user typed something of their own, the control's
      // value is shown.
      return framed(`<w:${kind}>${items.join('')}</w:${kind}>`, (chosen && attr(chosen, 'label')) ?? value)
    }
    default:
      // Other controls leave their label as text.
      return run(label)
  }
}
