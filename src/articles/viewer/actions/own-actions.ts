import type {ComponentType} from 'react'

import type {ArticleActionProps} from '#/articles/viewer/article-actions'

import {FontSizeAction} from './FontSizeAction'
import {ShareAction} from './ShareAction'
import {ArticleTableOfContents} from './ArticleTableOfContents'
import {CloseAction} from './CloseAction'

type Actions = Readonly<Record<string, ComponentType<ArticleActionProps>>>

const anywhere: Actions = {fontSize: FontSizeAction, sharing: ShareAction}

/** Buttons by the names that a title's configuration uses, for each place that may hold them. */
export const headerLeftActions: Actions = {...anywhere, close: CloseAction}
export const headerRightActions: Actions = {...headerLeftActions, tableOfContents: ArticleTableOfContents}
export const footerActions = anywhere
