// Only the showcase app has a dark mode. In all other apps, pages are always light.
;(function () {
  const root = document.documentElement
  const darkScheme = matchMedia('(prefers-color-scheme: dark)')

  function chooseColours() {
    const system = window.OrbelAppSDK?.context?.system
    // Pages that the settings open have no `OrbelAppSDK`. An attribute or a query parameter tells them that they were opened by
    // the showcase app.
    const isMeantForShowcase = 'showcase' in root.dataset || new URLSearchParams(location.search).has('showcase')
    const isInShowcase = system ? /\bshowcase$/.test(system.bundleId) : isMeantForShowcase
    const isDark = root.dataset.theme ? root.dataset.theme === 'dark' : darkScheme.matches
    root.classList.toggle('Dark', isInShowcase && isDark)
  }

  chooseColours()
  darkScheme.addEventListener('change', chooseColours)
  addEventListener('orbelappsdk_status', chooseColours)
  new MutationObserver(chooseColours).observe(root, {attributeFilter: ['data-theme']})
})()
