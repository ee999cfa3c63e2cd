/*
 * Maps the button names used in the configuration to components, with one table for each place
 * around the article.
 */
import type {ComponentType} from 'react'

import type {ArticleActionProps} from '#/articles/viewer/article-actions'
import type {ArticleFooterAction, RegisteredAction, ArticleLeftAction, ArticleRightAction} from '#/core/config/groups/articles'

import {ArticleTableOfContents} from './ArticleTableOfContents'
import {CloseAction} from './CloseAction'
import {FontSizeAction} from './FontSizeAction'
import {ShareAction} from './ShareAction'

/**
 * Requires a component for each name, so a name added to the configuration types doesn't compile
 * until it has a button.
 */
export type Actions<Name extends string> = Readonly<Record<Name, ComponentType<ArticleActionProps>>>

const sharedActions = {fontSize: FontSizeAction, sharing: ShareAction}

/** The buttons for each part of the article viewer, by their names in the configuration. */
export const headerLeftActions: Actions<ArticleLeftAction> = {...sharedActions, close: CloseAction}
/**
 * Contains all buttons of the left side, so a button added there is available on the right too.
 */
export const headerRightActions: Actions<ArticleRightAction> = {...headerLeftActions, tableOfContents: ArticleTableOfContents}
/**
 * Names of registered actions may be missing here, because other features supply those buttons;
 * the remaining footer names are required.
 */
export const footerActions: Partial<Actions<ArticleFooterAction>> & Actions<Exclude<ArticleFooterAction, RegisteredAction>> =
  sharedActions
