/*
 * Feeds markup to the article page and compares what is left in the document with what each case
 * allows. All cases travel in one article, wrapped in titled elements, so a single launch covers
 * them and a failure names its case.
 */
import { expect, test } from './fixtures'

const cases: [what: string, html: string, shown: string][] = [
  ['a script', '<p>好<script>steal()</script></p>', '<p>好</p>'],
  ['a handler', '<p onclick="steal()">好</p>', '<p>好</p>'],
  ['a picture that fails on purpose', '<img src="x" onerror="steal()">好', '<img>好'],
  ['a script address', '<a href="javascript:steal()">好</a>', '<a>好</a>'],
  ['a disguised script address', '<a href="java&#10;script:steal()">好</a>', '<a>好</a>'],
  ['the address of another app', '<a href="intent://pay">好</a>', '<a>好</a>'],
  ['a frame', '<iframe srcdoc="<script>parent.steal()</script>"></iframe>好', '好'],
  ['a form', '<form action="https://a.cn"><input name="password">好</form>', '好'],
  ['a drawing with a script', '<svg><script>steal()</script></svg>好', '好'],
  ['a style sheet', '<p>好<style>* { display: none }</style></p>', '<p>好</p>'],
  ['a text laid over the app', '<p style="position: fixed; top: 0; color: red;">好</p>', '<p style="color: red;">好</p>'],
  ['the name of an element of the app', '<p id="app" class="page-frame">好</p>', '<p>好</p>'],
  ['an honest picture', '<img src="/favicon.svg" alt="图">', '<img alt="图" loading="lazy" src="/favicon.svg">'],
  ['an honest link', '<a href="https://a.cn/?b=1&amp;c=2">好</a>', '<a href="https://a.cn/?b=1&amp;c=2">好</a>'],
]

test('text from the server cannot act in the app', async ({ app }) => {
  const content = cases.map(([what, html]) => `<div title="${what}">${html}</div>`).join('')
  // The test answers in the server's place, so the markup reaches the app exactly as written
  // above.
  await app.page.route('**/article-detail?*', (route) => route.fulfill({ json: { code: 0, data: { title: '', content } } }))
  await app.launch('/pages/article-detail/article-detail?id=1')
  // `exact` is needed because other titles, such as 'a script address', contain these words too.
  await app.front.getByTitle('a script', { exact: true }).waitFor()
  // `innerHTML` is written out by the browser, so the expected strings use its form, with `&amp;`
  // in addresses and attributes in the order in which they were set.
  const shown = await app.front.locator('.rich-text > div').evaluateAll((rows) =>
    rows.map((row) => [row.getAttribute('title'), row.innerHTML]),
  )
  expect(shown).toEqual(cases.map(([what, , html]) => [what, html]))
})
