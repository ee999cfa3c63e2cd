// Only the showcase application has a dark mode. In other applications pages are always light.
;(function () {
  const root = document.documentElement
  const darkScheme = matchMedia('(prefers-color-scheme: dark)')

  function chooseColours() {
    const system = window.OrbelAppSDK?.context?.system
    // Pages opened from the settings have no `OrbelAppSDK`. An attribute or a query parameter marks those of the showcase
    // application.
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
