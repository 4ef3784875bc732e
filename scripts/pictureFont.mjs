/*
 * Installs the font and its tools in a workshop folder, collects the characters wanted, keeps
 * those the font can draw and writes a regular and a bold font cut down to them, with the
 * character list and the licence. It runs from top to bottom, and the tools can be loaded only
 * after the installation.
 */
import { mkdirSync, readdirSync, readFileSync, copyFileSync, writeFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { root, run } from './support/command.mjs'

/** Makes the font of the sample pictures anew: the common Chinese characters, and what the sandbox writes besides. */

const FONT = '@expo-google-fonts/noto-sans-sc'
const PACKAGES = [`${FONT}@0.4.3`, 'subset-font@2.9.0', 'fontkit@2.0.4']
const WORKSHOP = `${root}.cache/pictureFont/`
const RESULT = `${root}sandbox/pictures/font/`

/** @param {number} from @param {number} to */
const signs = (from, to) => String.fromCharCode(...Array.from({ length: to - from + 1 }, (_, i) => from + i))

/** The signs and characters of GB 2312. */
function common() {
  // In these ranges GBK agrees with GB 2312, where a character is a row byte and a cell byte: 0xb0
  // with 0xa1 gives 啊. That makes 75 rows of 94 cells, 7050 pairs.
  const reader = new TextDecoder('gbk')
  const rows = [signs(0xa1, 0xa3), signs(0xb0, 0xf7)].join('')
  const cells = signs(0xa1, 0xfe)
  return [...rows]
    .flatMap((row) => [...cells].map((cell) => reader.decode(Uint8Array.of(row.charCodeAt(0), cell.charCodeAt(0)))))
    .join('')
}

const ownWords = readdirSync(`${root}sandbox`, { recursive: true, encoding: 'utf8' })
  .filter((file) => file.endsWith('.ts'))
  .map((file) => readFileSync(`${root}sandbox/${file}`, 'utf8'))
  .join('')

mkdirSync(WORKSHOP, { recursive: true })
// With a package.json of its own the folder is a project to npm, which would otherwise install
// into a folder further up.
writeFileSync(`${WORKSHOP}package.json`, '{}')
await run('npm', ['install', '--no-audit', '--no-fund', '--loglevel=error', ...PACKAGES], { cwd: WORKSHOP })
/**
 * The closing slash of WORKSHOP makes this resolve from inside that folder, not from its parent.
 */
const load = createRequire(WORKSHOP)
const subsetFont = load('subset-font')
const fontkit = load('fontkit')
const source = `${WORKSHOP}node_modules/${FONT}/`

const wanted = new Set(signs(0x20, 0x7e) + signs(0xa0, 0xff) + common() + ownWords)
const regular = readFileSync(`${source}400Regular/NotoSansSC_400Regular.ttf`)
const bold = readFileSync(`${source}700Bold/NotoSansSC_700Bold.ttf`)
/** @type {Set<number>} */
const known = new Set(fontkit.create(regular).characterSet)
/**
 * The comparison with a space drops line breaks and tabs that came in with the source files. Only
 * the regular font is asked, and both weights get the same text.
 */
const text = [...wanted].filter((sign) => sign >= ' ' && known.has(sign.codePointAt(0) ?? 0)).sort().join('')

mkdirSync(RESULT, { recursive: true })
const options = { targetFormat: 'woff2', noHinting: true, noLayoutClosure: true }
writeFileSync(`${RESULT}regular.woff2`, await subsetFont(regular, text, options))
writeFileSync(`${RESULT}bold.woff2`, await subsetFont(bold, text, options))
writeFileSync(`${RESULT}characters.txt`, text)
copyFileSync(`${source}LICENSE_FONT`, `${RESULT}LICENSE`)
console.log(`${[...text].length} characters`)
