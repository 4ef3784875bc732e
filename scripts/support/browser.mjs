import { accessSync, constants } from 'node:fs'
import { delimiter, join } from 'node:path'

/** Without its own windows to draw, the first one needs half the processor time. */
const NAMES = ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome', 'chrome']

/** @param {string} file */
function isProgram(file) {
  try {
    accessSync(file, constants.X_OK)
    return true
  } catch {
    return false
  }
}

/** The browser named by the setting CHROMIUM, else the first one on PATH. */
export function findBrowser() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM
  const folders = (process.env.PATH ?? '').split(delimiter)
  return NAMES.flatMap((name) => folders.map((folder) => join(folder, name))).find(isProgram)
}

export const launchOptions = {
  executablePath: findBrowser(),
  // Without these the browser keeps calling its maker's hosts.
  args: [
    '--disable-quic',
    '--no-first-run',
    '--disable-background-networking',
    '--disable-component-update',
    '--disable-sync',
  ],
  // The desk shows what they do to the phone in it.
  ignoreDefaultArgs: ['--hide-scrollbars'],
}

/** A phone as the browser plays it. */
export const phoneWindow = {
  viewport: { width: 375, height: 812 },
  hasTouch: true,
  isMobile: true,
  locale: 'zh-CN',
  timezoneId: 'Asia/Shanghai',
}
