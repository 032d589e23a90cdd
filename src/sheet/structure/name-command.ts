import type { CommandTable } from '../screen/commands'

/**
 * Offers the command for defined names and loads the dialog's module when the command is run.
 */
export const nameCommands: CommandTable = {
  namesMgr: {
    label: 'Nomlangan diapazonlar',
    short: 'Nomlar',
    icon: 'bookmarkAdd',
    run: async screen => (await import('./names-dialog')).manageNames(screen),
  },
}
