// The page's address names its record, so that a reload opens the same document.

/** Puts the record's id into the address, without a reload and without a step in the history. */
export function showRecordInAddress(id: string): void {
  if (new URLSearchParams(location.search).get('id') === id) return
  history.replaceState(null, '', `${location.pathname.split('/').pop()}?id=${encodeURIComponent(id)}`)
}
