import {createContextExpression} from '#/web-content/page-context/context-expression'
import type {WebviewContext} from '#/web-content/page-context/page-context.types'
import {webModuleInjectedScript} from '#/web-content/page-sdk-script'

import {PERCENTAGE_ID} from './parse-message'

/** Creates the script that runs before the page's own content is loaded. */
export const createEarlyScript = (context: WebviewContext, url: string) =>
  `${webModuleInjectedScript}\n\nwindow.OrbelAppSDK.init(${createContextExpression(context, url)}); true;`

const viewportScript = `(function () {
  var meta = document.createElement('meta');
  meta.name = 'viewport';
  meta.content = 'width=device-width, initial-scale=1, maximum-scale=1, user-scalable=no';
  document.head.appendChild(meta);
})();`

/**
 * Defines a function that sends the article as plain text, with spaces between the blocks. The class names are those of the
 * edition's templates.
 */
const articleDataScript = `window.sendArticleData = function () {
  var mark = function (text) { return text.split('%').join(${JSON.stringify(PERCENTAGE_ID)}) };
  var read = function (name) {
    var element = document.querySelector('div.ArticleContent:not(.hidden) div.' + name);
    if (!element) return '';
    var blocks = /<br|<\\/?(p|div|pre|li|td|th|h\\d|blockquote|figcaption|dt|dd|summary|caption)\\b/g;
    // Without "<body>", the parser would move the text out of a "noscript" element at the start.
    var markup = '<body>' + element.innerHTML.replace(blocks, ' $&');
    var article = new DOMParser().parseFromString(markup, 'text/html');
    article.querySelectorAll('script, style, noscript, audio, video').forEach(function (element) { element.remove() });
    return article.documentElement.textContent.trim();
  };
  var title = mark(document.title || '').replace(/<[^>]+>/g, '');
  var sentences = ['SubTitle', 'Introduction', 'Quote'].map(read).filter(Boolean).map(function (text) { return text + '. ' });
  var data = {titles: [title], content: mark(sentences.join('') + read('Text'))};
  window.ReactNativeWebView.postMessage(JSON.stringify({messageName: 'articleData', data: data}));
};`

const postMessageScript = 'window.postMessage = function (data) { window.ReactNativeWebView.postMessage(data) };'

export const createFontScript = (fontScale: number) =>
  `if (typeof setFontSizeRatio === 'function') setFontSizeRatio(${fontScale}); true;`

/** Creates the script that runs after the page's document has loaded. */
export const createLoadedScript = (fontScale: number, canBeReadAloud: boolean) =>
  [
    viewportScript,
    articleDataScript,
    postMessageScript,
    canBeReadAloud && 'window.sendArticleData();',
    // A variable of the publisher's pages. It must be set before the first call of `setFontSizeRatio`.
    'window.LINE_HEIGHT = 20;',
    createFontScript(fontScale),
  ]
    .filter(Boolean)
    .join('\n')
