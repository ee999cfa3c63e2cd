import {type MenuRow, settingsPanes} from '#/settings/panes'

export type MenuEntry = MenuRow & {route: string}

let blocks: MenuEntry[][] | undefined

/**
 * Returns the menu entries, grouped into blocks. They are created on the first call, after all features have registered their
 * settings pages.
 */
export const getMenuBlocks = () => (blocks ??= createBlocks())

function createBlocks() {
  const entries = settingsPanes()
    .flatMap(({route, rows}) => (rows?.() ?? []).map(row => ({...row, route})))
    .sort(({place: [block, position]}, {place: [otherBlock, other]}) => block - otherBlock || position - other)
  const numbers = new Set(entries.map(({place: [block]}) => block))
  return [...numbers].map(number => entries.filter(({place: [block]}) => block === number))
}
