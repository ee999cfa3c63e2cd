import {footerActions} from '#/articles/viewer/actions/built-in-actions'
import {articleActions} from '#/articles/viewer/article-actions'
import type {AManifest} from '#/catalogue/manifest/manifest'
import {config} from '#/core/config/config'
import type {ArticleFooterAction} from '#/core/config/groups/articles'
import {lazyComponent} from '#/ui/navigation/lazy-component'

function findRegisteredAction(name: ArticleFooterAction) {
  const action = articleActions().find(registeredAction => registeredAction.name === name)
  return action && lazyComponent(action.load)
}

/** The buttons that are configured for the footer of articles. Unknown names are ignored. */
export function findFooterActions({isReplica}: Pick<AManifest, 'isReplica'>) {
  const {actions} = config.articleViewer.footer[isReplica ? 'print' : 'digital']
  return actions.flatMap(name => {
    const Action = footerActions[name] ?? findRegisteredAction(name)
    return Action ? [{name, Action}] : []
  })
}

export const hasFooter = (manifest: Pick<AManifest, 'isReplica'>) =>
  config.articleViewer.footer.hasBackButton || findFooterActions(manifest).length > 0
