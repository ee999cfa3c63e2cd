import type {ComponentType} from 'react'

import type {AManifest} from '#/catalogue/manifest/manifest'
import {config} from '#/core/config/config'
import {loadedWhenDrawn} from '#/ui/loaded-when-drawn'

import {footerActions} from '../actions/own-actions'
import {type ArticleActionProps, articleActions} from '../article-actions'

const brought = new Map<string, ComponentType<ArticleActionProps>>()

/** The button of another part; always the same component. */
function findBrought(name: string) {
  const action = articleActions().find(one => one.name === name)
  if (action && !brought.has(name)) brought.set(name, loadedWhenDrawn(action.load))
  return brought.get(name)
}

/** What the title wants below its articles, as far as there is a button for it. */
export function findFooterActions({isReplica}: Pick<AManifest, 'isReplica'>) {
  const names: string[] = config.articleViewer.footer[isReplica ? 'print' : 'digital'].actions
  return names.flatMap(name => {
    const Action = footerActions[name] ?? findBrought(name)
    return Action ? [{name, Action}] : []
  })
}

export const hasFooter = (manifest: Pick<AManifest, 'isReplica'>) =>
  config.articleViewer.footer.hasBackButton || findFooterActions(manifest).length > 0
