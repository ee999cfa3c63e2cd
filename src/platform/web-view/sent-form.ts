import {getOrigin} from './page-origin'
import type {PageLoadRequest} from './web-view.types'

const MESSAGE = 'SENT_FORM '

/** The navigation types that iOS reports for a sent form and its redirects, and when the user reloads the response or returns to it. */
const RESPONSE_TYPES = ['formsubmit', 'formresubmit', 'backforward', 'reload']

/**
 * Runs in the pages on phones. Reports the URL of each form that is sent with the method POST, because iOS reports neither the
 * method nor the data. For other forms, the reported URL is empty. The response to a POST request always loads in the same web view:
 * on iOS, a new window would be a browser that doesn't receive the data, and on Android, it would stay invisible.
 */
export const formScript = `(function () {
  function prepare(form, button) {
    function read(name) {
      return button && button.getAttribute('form' + name) || form.getAttribute(name) || '';
    }
    var isPost = read('method').toLowerCase() === 'post';
    // Not new URL(): it fails if the page has a variable named "URL", and the form would not be sent.
    var link = document.createElement('a');
    link.href = read('action');
    window.ReactNativeWebView.postMessage('${MESSAGE}' + (isPost ? link.href : ''));
    if (!isPost || read('target').toLowerCase() !== '_blank') return;
    form.setAttribute('target', '_self');
    if (button) button.removeAttribute('formtarget');
  }
  addEventListener('submit', function (event) {
    if (!event.defaultPrevented) prepare(event.target, event.submitter);
  });
  var submit = HTMLFormElement.prototype.submit;
  HTMLFormElement.prototype.submit = function () {
    prepare(this);
    submit.call(this);
  };
})();
`

/** Returns the URL in a message of `formScript`, or undefined for all other messages. */
export const readSentFormUrl = (message: string) => (message.startsWith(MESSAGE) ? message.slice(MESSAGE.length) : undefined)

/**
 * Whether the request sends the page's latest form, whose URL is `formUrl`, or loads the response or a frame in the response. Always
 * false on Android.
 */
export function isPostRequest({url, mainDocumentURL = url, navigationType = ''}: PageLoadRequest, formUrl: string) {
  // Forms can also have the URL of another app, such as `mailto:`.
  const isSameSite = formUrl.startsWith('http') && getOrigin(mainDocumentURL) === getOrigin(formUrl)
  const isInFrame = url !== mainDocumentURL
  return isSameSite && (isInFrame || RESPONSE_TYPES.includes(navigationType))
}
