import {getOrigin} from './page-origin'

const MESSAGE = 'SENT_FORM '

/**
 * Runs in the pages on phones. Reports the URL of each form that is sent with the method POST, because iOS reports neither the
 * method nor the data. The response always loads in the same web view: on iOS, a new window would be a browser that doesn't
 * receive the data, and on Android, it would stay invisible.
 */
export const formScript = `(function () {
  function prepare(form, button) {
    function read(name) {
      return button && button.getAttribute('form' + name) || form.getAttribute(name) || '';
    }
    if (read('method').toLowerCase() !== 'post') return;
    // Not new URL(): it fails if the page has a variable named "URL", and the form would not be sent.
    var link = document.createElement('a');
    link.href = read('action');
    window.ReactNativeWebView.postMessage('${MESSAGE}' + link.href);
    if (read('target').toLowerCase() !== '_blank') return;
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
 * Whether the request belongs to the form that the page has sent to `formUrl`. Many sites answer a form with a redirect, which iOS
 * reports as another request of the same type.
 */
export const isPostRequest = ({url, navigationType}: {url: string; navigationType?: string}, formUrl: string) =>
  navigationType === 'formsubmit' && getOrigin(url) === getOrigin(formUrl)
