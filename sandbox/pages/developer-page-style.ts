/** Shared styles of the developer pages below `/sandbox/`. */
export const developerPageStyle = `<style>
  :root { color-scheme: light dark; --line: light-dark(#ddd8cc, #3b3a36); --soft: light-dark(#6f6a5e, #a39d8e); --paper: light-dark(#faf7f0, #191816); --card: light-dark(#fff, #22211e); --ink: light-dark(#22201b, #ece7da); --red: light-dark(#a3271c, #ef8375); --green: light-dark(#2f6b3b, #86c793) }
  * { box-sizing: border-box }
  body { margin: 0; font: 14px/1.45 system-ui, sans-serif; background: var(--paper); color: var(--ink) }
  header { padding: 28px 32px 18px; border-bottom: 3px double var(--line) }
  h1 { font: 600 28px/1.1 Georgia, serif; margin: 0 }
  header p { margin: 6px 0 0; color: var(--soft) }
  a { color: inherit }
  main { display: grid; grid-template-columns: minmax(0, 3fr) minmax(300px, 2fr); gap: 20px; padding: 20px 32px 40px }
  @media (max-width: 900px) { main { grid-template-columns: minmax(0, 1fr); padding: 16px } header { padding: 24px 16px 16px } }
  section { background: var(--card); border: 1px solid var(--line); border-radius: 6px; overflow: hidden; margin-bottom: 20px }
  h2 { font-size: 14px; margin: 0; padding: 10px 14px; display: flex; flex-wrap: wrap; align-items: center; gap: 8px; border-bottom: 1px solid var(--line) }
  h2 span { color: var(--soft); font-weight: 400; margin-right: auto }
  button { font: inherit; font-size: 13px; border: 1px solid var(--line); background: none; color: inherit; border-radius: 4px; padding: 4px 10px; white-space: nowrap; cursor: pointer }
  button:hover { border-color: var(--soft) }
  .list { max-height: 36vh; overflow: auto }
  .tall { max-height: calc(100vh - 190px) }
  details { border-bottom: 1px solid var(--line) }
  details:last-child { border: 0 }
  summary { display: flex; gap: 10px; padding: 6px 14px; cursor: pointer; list-style: none; align-items: baseline }
  summary:hover { background: color-mix(in srgb, var(--line) 35%, transparent) }
  time, .method { color: var(--soft); font-variant-numeric: tabular-nums; flex: none }
  .method { width: 46px }
  .what { flex: 1; overflow-wrap: anywhere }
  .good { color: var(--green) } .bad { color: var(--red); font-weight: 600 }
  pre { margin: 0; padding: 10px 14px 14px; overflow: auto; font: 12px/1.5 ui-monospace, monospace; white-space: pre-wrap; overflow-wrap: anywhere }
  select { display: block; width: calc(100% - 28px); margin: 12px 14px 0; font: inherit; font-size: 13px; padding: 6px 8px; color: inherit; background: var(--card); border: 1px solid var(--line); border-radius: 4px }
  textarea { display: block; width: 100%; border: 0; padding: 12px 14px; font: 12px/1.5 ui-monospace, monospace; background: transparent; color: inherit; resize: vertical }
  .empty, .note { padding: 12px 14px; color: var(--soft) } .note { border-top: 1px solid var(--line); margin: 0 }
</style>`
