import {type MenuRow, settingsPanes} from '#/settings/panes'

export type MenuEntry = MenuRow & {route: string}

let blocks: MenuEntry[][] | undefined

/**
 * Returns the menu entries, grouped into blocks. They are created on the first call, after all features have registered their
 * settings pages.
 */
export const getMenuBlocks = () => (blocks ??= createMenuBlocks())

function createMenuBlocks() {
  const entries = settingsPanes()
    .flatMap(({route, rows}) => (rows?.() ?? []).map(row => ({...row, route})))
    .sort((entry, otherEntry) => {
      const [block, position] = entry.place
      const [otherBlock, otherPosition] = otherEntry.place
      return block - otherBlock || position - otherPosition
    })
  const blockNumbers = new Set(entries.map(({place: [block]}) => block))
  return [...blockNumbers].map(blockNumber => entries.filter(({place: [block]}) => block === blockNumber))
}
