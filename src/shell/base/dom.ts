// The element builder: the one way interface elements are made in code. Texts stay texts; markup is read
// only through the explicit "html" attribute.

export type Child = Node | string | number | null | undefined | false
export type Attributes = Record<string, unknown>

/** The first element under `root` that matches. */
export function $<T extends Element = HTMLElement>(selector: string, root: ParentNode = document): T | null {
  return root.querySelector<T>(selector)
}

/** Every element under `root` that matches, in document order. */
export function $$<T extends Element = HTMLElement>(selector: string, root: ParentNode = document): T[] {
  return [...root.querySelectorAll<T>(selector)]
}

/** An element that the page is known to have; a missing one is a fault of the page, said at once. */
export function need<T extends Element = HTMLElement>(selector: string, root: ParentNode = document): T {
  const found = $<T>(selector, root)
  if (!found) throw new Error(`The page has no ${selector}`)
  return found
}

/** The child of `home` that is the node or holds it; undefined when the node stands elsewhere. */
export function childHolding(home: Node, node: Node | null | undefined): ChildNode | undefined {
  let child = node
  while (child && child.parentNode !== home) child = child.parentNode
  return (child as ChildNode | null) ?? undefined
}

/**
 * Makes an element. Attributes that are null, absent or false are left out, true sets an empty one;
 * "html" and "text" set the content, "on…" adds a listener, "style" may be a record.
 */
export function h<K extends keyof HTMLElementTagNameMap>(
  tag: K,
  attributes?: Attributes | null,
  ...children: (Child | readonly Child[])[]
): HTMLElementTagNameMap[K] {
  const element = document.createElement(tag)
  for (const [key, value] of Object.entries(attributes ?? {})) {
    if (value === null || value === undefined || value === false) continue
    if (key === 'html') element.innerHTML = String(value)
    else if (key === 'text') element.textContent = String(value)
    else if (key.startsWith('on')) element.addEventListener(key.slice(2), value as EventListener)
    else if (key === 'style' && typeof value === 'object') Object.assign(element.style, value)
    else element.setAttribute(key, value === true ? '' : String(value))
  }
  for (const child of children.flat()) {
    if (child === null || child === undefined || child === false) continue
    element.append(child instanceof Node ? child : String(child))
  }
  return element
}

const entities: Record<string, string> = {
  '&': '&amp;',
  '<': '&lt;',
  '>': '&gt;',
  '"': '&quot;',
  "'": '&#39;',
}

/** Text made safe for being joined into markup, in content and in quoted attributes. */
export function esc(value: unknown): string {
  return String(value ?? '').replace(/[&<>"']/g, sign => entities[sign] ?? sign)
}
