/** What the pages call, and the message that each call sends. Older pages use the last two names. */
const functions = {
  openDocumentViewer: 'openDocumentViewer',
  closeDocumentViewer: 'closeDocumentViewer',
  shareLink: 'shareLink',
  openOverlayBrowser: 'openOverlayBrowser',
  openSystemBrowser: 'openSystemBrowser',
  openInternalWebBrowser: 'openOverlayBrowser',
  openExternalWebBrowser: 'openSystemBrowser',
}

/** Run in the leaflets' pages before their content. */
export const folviaInjectedScript = `(function () {
  var functions = ${JSON.stringify(functions)};
  var FolviaWebInterface = (window.FolviaWebInterface = {});
  Object.keys(functions).forEach(function (name) {
    FolviaWebInterface[name] = function (url) {
      window.ReactNativeWebView.postMessage(JSON.stringify({messageName: functions[name], data: url}));
    };
  });
})(); true;`
