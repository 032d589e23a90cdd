// The browser's own file dialogs, which give handles that can be written again. Some browsers have none, and
// the type library of the compiler doesn't know them yet.

interface PickerType {
  description: string
  accept: Record<string, string[]>
}

type Permission = 'granted' | 'denied' | 'prompt'

declare global {
  interface Window {
    showOpenFilePicker?(options: { types: PickerType[] }): Promise<FileSystemFileHandle[]>
    showSaveFilePicker?(options: {
      suggestedName: string
      types?: PickerType[]
    }): Promise<FileSystemFileHandle>
  }
  interface FileSystemFileHandle {
    requestPermission?(options: { mode: 'readwrite' }): Promise<Permission>
    queryPermission?(options: { mode: 'readwrite' }): Promise<Permission>
  }
}

/** The user closed the dialog. */
export const isCancel = (error: unknown): boolean =>
  error instanceof DOMException && error.name === 'AbortError'
