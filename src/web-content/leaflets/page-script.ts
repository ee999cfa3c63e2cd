/**
 * Functions that leaflet pages can call, and the message that each one sends. The last two are older names, which some pages
 * still use.
 */
const messageNames = {
  openDocumentViewer: 'openDocumentViewer',
  closeDocumentViewer: 'closeDocumentViewer',
  shareLink: 'shareLink',
  openOverlayBrowser: 'openOverlayBrowser',
  openSystemBrowser: 'openSystemBrowser',
  openInternalWebBrowser: 'openOverlayBrowser',
  openExternalWebBrowser: 'openSystemBrowser',
}

/** Runs in the leaflet pages before their content loads. */
export const folviaInjectedScript = `(function () {
  var functions = ${JSON.stringify(messageNames)};
  var FolviaWebInterface = (window.FolviaWebInterface = {});
  Object.keys(functions).forEach(function (name) {
    FolviaWebInterface[name] = function (url) {
      window.ReactNativeWebView.postMessage(JSON.stringify({messageName: functions[name], data: url}));
    };
  });
})(); true;`
