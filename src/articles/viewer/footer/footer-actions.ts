import {footerActions} from '#/articles/viewer/actions/own-actions'
import {articleActions} from '#/articles/viewer/article-actions'
import type {AManifest} from '#/catalogue/manifest/manifest'
import {config} from '#/core/config/config'
import type {ArticleFooterAction} from '#/core/config/groups/articles'
import {loadedWhenDrawn} from '#/ui/navigation/loaded-when-drawn'

/** The button of another part. */
function findBrought(name: ArticleFooterAction) {
  const action = articleActions().find(one => one.name === name)
  return action && loadedWhenDrawn(action.load)
}

/** What the title wants below its articles, as far as there is a button for it. */
export function findFooterActions({isReplica}: Pick<AManifest, 'isReplica'>) {
  const {actions} = config.articleViewer.footer[isReplica ? 'print' : 'digital']
  return actions.flatMap(name => {
    const Action = footerActions[name] ?? findBrought(name)
    return Action ? [{name, Action}] : []
  })
}

export const hasFooter = (manifest: Pick<AManifest, 'isReplica'>) =>
  config.articleViewer.footer.hasBackButton || findFooterActions(manifest).length > 0
