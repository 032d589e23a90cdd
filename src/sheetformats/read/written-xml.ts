// Elements that go back into a file as they came.

/** The XML of an element, for being put back into a part whose namespaces are the usual ones. */
export const writtenXml = (element: Element): string =>
  new XMLSerializer().serializeToString(element).replace(/\sxmlns(?::\w+)?="[^"]*"/g, '')
