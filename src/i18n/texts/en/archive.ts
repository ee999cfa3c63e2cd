/**
 * Provides the English texts for the list of editions and for removing downloads. In `counting`, 0
 * gives the status "0 downloads selected", while 1 gives "Remove 1 download" and 4 gives "Remove 4
 * downloads", so the button names an action once something is selected. `{{current}}` has two
 * meanings: the space to be freed in `message`, and the space in use in `memory`, where
 * `{{total}}` stands beside it.
 */
export const archiveTexts = {
  archive: {
    nav: {
      title: 'All editions',
      deleteTitle: 'Select',
      buttons: {
        back: 'Kiosk',
        delete: {
          label: 'Edit',
          cancel: 'Cancel',
          selectAll: 'Select All',
          deselectAll: 'Deselect All',
        },
      },
    },
    categories: {
      recent: 'Recent',
      supplements: 'Supplements',
      downloaded: 'Downloaded',
      hors_series: 'Extra',
      magazines: 'Magazines',
    },
    deleteButton: {
      counting: {
        zero: '{{count}} downloads selected',
        one: 'Remove {{count}} download',
        other: 'Remove {{count}} downloads',
      },
      confirm: 'Remove',
      message: 'This will free up {{current}} space on your device',
      deleteInstruction: 'Select the downloaded edition(s) you want to remove',
      general: 'Delete Selected',
      memory: '{{current}} out of {{total}} used',
      cancel: 'Cancel',
    },
    other: 'Other',
  },
}
