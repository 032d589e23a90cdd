// Documents that are deleted while another window shows them: that window must not go on saying "saved".

let channel: BroadcastChannel | undefined

const open = (): BroadcastChannel => {
  channel ??= new BroadcastChannel('kelvara-deleted')
  return channel
}

export const announceDeletion = (id: string): void => open().postMessage(id)

/** Tells the ids of records that other windows delete. */
export function onDeletion(listener: (id: string) => void): void {
  open().addEventListener('message', ({ data }: MessageEvent<string>) => listener(data))
}
