/*
 * Drives the document store against the browser's own IndexedDB: records and versions go in
 * through Store, partly through transact or as the last words of a leaving page, and are read back
 * for comparison. Spies on the IndexedDB prototypes count writes or make one fail, while
 * everything else runs for real. Records, localStorage and spies are reset around each test, but
 * module state lives on, such as the open connection, the last version time and whether files can
 * be kept, so an earlier test can shape a later one.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { Deck } from '../../deck/types'
import { DB_NAME, transact } from './database'
import { MAX_VERSIONS, Store } from './documents'
import { dropUnusedParts, partsBeside, partsOf, putAhead, withParts } from './large-parts'
import { goneOn, leaveLastWords } from './last-words'
import { DocLock } from './lock'
import type { DocRecord, VersionPayload } from './types'

const record = (id: string, more: Partial<DocRecord> = {}): DocRecord => ({ id, type: 'doc', ...more })
/**
 * The label serves as content and hash too, so a version that is read back shows which call made
 * it.
 */
const version = (label: string): VersionPayload => ({
  kind: 'doc',
  data: { html: label },
  size: 1,
  label,
  name: 'Xat',
  reason: 'Avtomatik',
  hash: label,
})

beforeEach(async () => {
  localStorage.clear()
  // Deleting a record takes its versions along. Versions whose document has no record aren't
  // reached this way, because the list names records only.
  for (const { id } of await Store.list()) await Store.del(id)
})
// The spies sit on shared prototypes; left in place, a put that refuses files would go on refusing
// them in the next tests.
afterEach(() => vi.restoreAllMocks())

test('a database of the first version keeps its records and gains the history', async () => {
  // The page's connection makes way for the deletion by itself.
  await settled(indexedDB.deleteDatabase(DB_NAME))
  // Builds the older layout by hand: version 1, with the store of documents alone. Store then
  // opens version 2, finds 'docs' present and adds just 'versions' with its index.
  const opening = indexedDB.open(DB_NAME, 1)
  opening.onupgradeneeded = () =>
    opening.result.createObjectStore('docs', { keyPath: 'id' }).put(record('eski', { html: '<p>Matn' }))
  const old = await settled(opening)
  // An open connection of version 1 would block the upgrade, and openDatabase would give up as
  // busy after 10 seconds.
  old.close()

  expect(await Store.get('eski')).toEqual(record('eski', { html: '<p>Matn' }))
  // This record was put past Store, so no summary was written along with it; the list has to show
  // it all the same.
  expect(await Store.list()).toMatchObject([{ id: 'eski', type: 'doc', sessionOpen: false }])
  await Store.addVersion('eski', version('1'))
  expect(await Store.listVersions('eski')).toMatchObject([{ docId: 'eski', label: '1' }])
})

test('a failed request has the name of its failure', async () => {
  await Store.put(record('a'))
  // Unlike put, add refuses a key that exists. ConstraintError isn't among the passing failures,
  // so transact gives up at the first attempt.
  const again = transact(['docs'], 'readwrite', tx => {
    tx.objectStore('docs').add(record('a'))
    return () => undefined
  })
  await expect(again).rejects.toMatchObject({ name: 'ConstraintError' })
})

test('the list tells what lists show, the last changed first', async () => {
  await Store.put(record('a', { name: 'A', updated: 1, html: 'katta matn', driveDirty: 5 }))
  await Store.put(record('b', { updated: 2, session: { open: true, ts: 1, at: 1 } }))
  // An exact comparison: the text must not come along, the number 5 in driveDirty turns into true,
  // and the open session into sessionOpen.
  expect(await Store.list()).toEqual([
    { id: 'b', type: 'doc', name: undefined, updated: 2, driveDirty: false, sessionOpen: true },
    { id: 'a', type: 'doc', name: 'A', updated: 1, driveDirty: true, sessionOpen: false },
  ])
})

test('a document keeps its newest versions, and takes them along when it is deleted', async () => {
  await Store.put(record('a'))
  await Store.addVersion('b', version('boshqa'))
  // Writes 51 versions, 0 to 50. At the last one 50 older keys are found, and 50 + 1 - 50 = 1 of
  // them goes: version 0. Versions made within one millisecond still sort, as each gets a later
  // time than the one before.
  for (let n = 0; n <= MAX_VERSIONS; n++) await Store.addVersion('a', version(String(n)))
  const versions = await Store.listVersions('a')
  expect(versions).toHaveLength(MAX_VERSIONS)
  expect(versions.map(({ label }) => label)).not.toContain('0')
  const [newest] = versions
  expect(newest && (await Store.getVersion(newest.vid))).toMatchObject({ data: { html: '50' } })

  await Store.del('a')
  expect([await Store.get('a'), await Store.listVersions('a')]).toEqual([undefined, []])
  expect(await Store.listVersions('b')).toHaveLength(1)
  // Document 'b' has a version but no record, so the cleaning before each test would miss it.
  await Store.del('b')
})

test('a document that another window writes is not written here', async () => {
  await Store.put(record('a', { html: 'asl' }))
  // Store.put asks the lock before it touches the database, so the refused text never gets there.
  // The mark must go again, since later tests write 'a'.
  DocLock._ro.add('a')
  await expect(Store.put(record('a', { html: 'buzilgan' }))).rejects.toThrow(/faqat koʻrish rejimi/)
  DocLock._ro.delete('a')
  expect(await Store.get('a')).toMatchObject({ html: 'asl' })
})

test.each([true, false])(
  'a file that nobody has read yet keeps its bytes, where files can be stored: %s',
  async canStore => {
    const put = IDBObjectStore.prototype.put
    vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(function (this: IDBObjectStore, value) {
      // Refuses the file as a browser without file storage does. Store.put then writes the same
      // record with its plain buffer, and goes on writing buffers for as long as this page lives.
      if (!canStore && value.importData instanceof Blob) throw new DOMException('Private', 'DataCloneError')
      return put.call(this, value)
    })
    await Store.put(record('a', { importData: Uint8Array.of(7, 0, 9).buffer, importExt: 'docx' }))
    const read = await Store.get('a')
    expect([read?.importExt, ...new Uint8Array(read?.importData ?? new ArrayBuffer())]).toEqual([
      'docx',
      7,
      0,
      9,
    ])
  },
)

test('a write counts only when it is on the disk, and failures that pass are tried again', async () => {
  const open = vi.spyOn(IDBDatabase.prototype, 'transaction')
  // InvalidStateError counts as passing: transact drops the connection, waits 300 ms times the
  // number of the attempt and tries again on a new one.
  for (let n = 0; n < 2; n++)
    open.mockImplementationOnce(() => {
      throw new DOMException('Busy', 'InvalidStateError')
    })
  await Store.put(record('a'))
  expect(open.mock.lastCall?.slice(1)).toEqual(['readwrite', { durability: 'strict' }])

  vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementationOnce(function (
    this: IDBObjectStore,
  ): IDBRequest<IDBValidKey> {
    // The abort waits for a microtask, when the work has issued its requests and the handlers are
    // set; sooner, the next request would throw instead. An abort by hand leaves transaction.error
    // null, hence the store's own message, and a plain Error isn't tried again.
    queueMicrotask(() => this.transaction.abort())
    return this.count() as IDBRequest<IDBValidKey>
  })
  await expect(Store.addVersion('a', version('1'))).rejects.toThrow('Tranzaksiya bekor qilindi')
})

/**
 * For raw requests that don't go through Store. A blocked request doesn't reject, it just settles
 * later.
 */
const settled = <T>(request: IDBRequest<T>): Promise<T> =>
  new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result)
    request.onerror = () => reject(request.error)
  })

test('the media of a deck are written once, and go when nothing shows them', async () => {
  const film = 'data:video/mp4;base64,AAAA'
  const deck = (...ids: string[]): Deck => ({
    size: '16:9',
    theme: ids.join(),
    slides: [],
    media: Object.fromEntries(ids.map(id => [id, film])),
  })
  const put = vi.spyOn(IDBObjectStore.prototype, 'put')
  // Counts a put wherever the film stands in its value, so a deck record written with its media
  // inside would count too.
  const written = () => put.mock.calls.filter(([value]) => JSON.stringify(value).includes(film)).length
  const save = (...ids: string[]) => Store.put({ id: 'd', type: 'slides', deck: deck(...ids) })

  await save('a', 'b')
  await save('a', 'b', 'c')
  // Two media at the first save and only 'c' at the second: 2 + 1 = 3.
  expect(written()).toBe(3)
  expect(await Store.get('d')).toEqual({ id: 'd', type: 'slides', deck: deck('a', 'b', 'c') })

  await Store.addVersion('d', { ...version(''), data: '{"media":"b"}' })
  // Only 'a' is passed as used. The version's text names "b" in quotes, which keeps it, and 'c' is
  // named by neither and goes.
  await dropUnusedParts('d', ['a'])
  expect(Object.keys(await partsOf('d'))).toEqual(['a', 'b'])

  // Another page deletes the document while this one still edits it.
  await Store.del('d')
  expect(await partsOf('d')).toEqual({})
  // After writing, Store.put asks with allStored whether the media are really there, and writes
  // once more if they aren't.
  await save('a')
  expect((await Store.get('d'))?.type).toBe('slides')
  expect(await partsOf('d')).toEqual(deck('a').media)
})

test('the pictures of a text and the file that it came from are written once, and stay as long as it shows them', async () => {
  const picture = (letter: string) => `data:image/png;base64,${letter.repeat(4000)}`
  const html = (text: string, ...letters: string[]) =>
    `<p>${text}${letters.map(letter => `<img src="${picture(letter)}">`).join('')}</p>`
  const srcDocx = new ArrayBuffer(3)
  const put = vi.spyOn(IDBObjectStore.prototype, 'put')
  // Only picture A contains this run of letters, so B, new at the second save, isn't counted.
  const written = () => put.mock.calls.filter(([value]) => JSON.stringify(value).includes('AAAA')).length
  await Store.put(record('p', { html: html('1', 'A'), updated: 1, srcDocx }))
  await Store.put(record('p', { html: html('2', 'A', 'B'), updated: 2, srcDocx }))
  expect(written()).toBe(1)
  await dropUnusedParts('p', [])
  expect(await Store.get('p')).toMatchObject({ html: html('2', 'A', 'B'), srcDocx })
  // The page went away before the last change was stored.
  leaveLastWords(record('p', { html: html('3', 'B', 'C'), updated: 3 }))
  // The last words bring no srcDocx, so it has to come from the stored record, while picture C can
  // only come from the last words.
  expect(await Store.get('p')).toMatchObject({ html: html('3', 'B', 'C'), srcDocx })
})

test('the cells of a large sheet are written once, and a page on its way out leaves those that are new', async () => {
  const put = vi.spyOn(IDBObjectStore.prototype, 'put')
  const written = () => put.mock.calls.filter(([value]) => value.data !== undefined).length
  const workbook = (updated: number, ...names: string[]): DocRecord => {
    const wbs = { sheets: [names.join()], rest: '{}', cur: 0 }
    const texts = new Map(names.map(name => [name, () => `${name}!`]))
    return { id: 'j', type: 'sheet', updated, wbs: withParts(wbs, texts) }
  }
  const texts = async () => {
    const wbs = (await Store.get('j', 'sheet'))?.wbs
    return [wbs?.sheets[0], ...[...partsBeside(wbs)].map(([, text]) => text())]
  }
  // Two digits, k10 to k59, make the order of the names as strings the order of the numbers; 'l'
  // sorts after them.
  const many = Array.from({ length: 50 }, (_, n) => `k${n + 10}`)
  await Store.put(workbook(1, ...many))
  await Store.put(workbook(2, ...many, 'l'))
  // The first save writes 50 cells, the second only 'l'.
  expect(written()).toBe(51)
  expect(await texts()).toEqual([[...many, 'l'].join(), ...[...many, 'l'].map(name => `${name}!`)])

  // What a version names outlives the sheet that is written anew.
  const rows = (letter: string) => Array.from({ length: 1200 }, (_, n) => letter + n)
  await Store.put(workbook(2, ...rows('a')))
  await Store.addVersion('j', { ...version('1'), data: withParts({}, new Map([['a7', () => 'a7!']])) })
  await Store.put(workbook(2, ...rows('b')))
  // Of the 1200 cells of the first sheet, 1199 go once the second has replaced them; a7 stays
  // because the version names it.
  expect(Object.keys(await partsOf('j')).filter(name => name.startsWith('a'))).toEqual(['a7'])
  await Store.put(workbook(2, ...many))

  leaveLastWords(workbook(3, ...many, 'm'))
  expect(await texts()).toContain('m!')
  // Without all its cells the sheet would be another one.
  leaveLastWords(workbook(4, 'n'.repeat(2_000_000)))
  // The words of 4 are passed over as a whole, and those of 3 still count.
  expect((await Store.get('j'))?.updated).toBe(3)
})

test('a sheet whose page went away while its cells were being stored for the first time has all of them', async () => {
  const file: DocRecord = { id: 'u', type: 'sheet', updated: 1 }
  await Store.put({ ...file, importData: new ArrayBuffer(1) })
  const texts = new Map(Array.from({ length: 50 }, (_, n) => [`u${n}`, () => `${n}`]))
  // Stores 50 cells ahead of any record that names them. 'last' joins the map afterwards, so it
  // has to travel with the last words: 50 + 1 = 51.
  await putAhead('u', texts)
  texts.set('last', () => 'typed')
  // The next page has no more time than this one.
  for (const updated of [2, 3]) {
    const wbs = withParts({ sheets: [], rest: '{}', cur: 0 }, texts)
    leaveLastWords({ ...file, updated, wbs })
    const next = await goneOn(file)
    expect(partsBeside(next.type === 'sheet' && next.wbs).size).toBe(51)
  }
})

test('what a page left on its way out takes its place, unless the database got it', async () => {
  const srcDocx = new ArrayBuffer(3)
  const keep = { fam: 'docx' as const, parts: [{ name: 'makros', data: new Uint8Array(3), ct: null }] }
  await Store.put(record('a', { html: 'eski', updated: 1, srcDocx, keep }))
  await Store.put(record('b', { html: 'yangi', updated: 3 }))
  // Three cases for words of time 2: 'a' is stored with 1 and gives way, 'b' is stored with 3 and
  // stays, and 'c' has no record yet and gains one.
  for (const id of ['a', 'b', 'c']) leaveLastWords(record(id, { html: 'oxirgi', updated: 2, srcDocx, keep }))
  expect(await Store.get('a')).toMatchObject({ html: 'oxirgi', srcDocx, keep })
  expect(await Store.get('b')).toMatchObject({ html: 'yangi' })
  // 'a' and 'c' both have time 2; the sort is stable, so they keep the order in which the
  // summaries came.
  expect((await Store.list()).map(({ id }) => id)).toEqual(['b', 'a', 'c'])
})
