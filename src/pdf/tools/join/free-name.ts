/** The wished name, with a number behind it when it is taken: "Ism", "Ism 2", "Ism 3". */
export function freeName(wish: string, isTaken: (name: string) => boolean): string {
  let name = wish
  for (let n = 2; isTaken(name); n++) name = `${wish} ${n}`
  return name
}
