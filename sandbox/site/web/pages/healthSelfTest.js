/*
 * Leads a user of the app from a body region through its symptoms to the most troubling one, and
 * then to advice. Each step is a function that draws itself and hands the choices on as arguments,
 * so going back simply calls an earlier step. The result is reported to the server first, and the
 * advice appears only once that has succeeded.
 */
import { element } from '../element.js'
import { ask } from '../post.js'
import { button, createScreen } from '../screen.js'
import { sharedPage } from './sharedPage.js'
import { regions } from './symptoms.js'

/**
 * Ways on from the result, each by what the app is asked for.
 * @param {string} main @param {string[]} chosen @param {string} picture
 */
const waysOn = (main, chosen, picture) => [
  button('问问药师', () => ask('jumpPage', { url: '/pages/askDoctor/askDoctor?source=healthSelfTest' })),
  button('查相关药品', () => ask('jumpPage', { url: `/pages/healthScience/findDrugSearchResult/findDrugSearchResult?searchValue=${main}` }), 'plain'),
  button('咨询在线客服', () => ask('jumpPage', { url: `qiyu?healthText=${chosen.join('、')}` }), 'plain'),
  button('保存结果', () => ask('savePicture', { imgUrl: new URL(picture, location.href).href }), 'plain'),
  button(
    '分享给好友',
    () =>
      ask('share', {
        scene: 'WXSceneSession',
        img: new URL(picture, location.href).href,
        title: '两分钟健康自测',
        summary: '了解身体的小信号',
        href: location.href.split('?')[0],
      }),
    'plain',
  ),
]

/**
 * The result belongs to a user of the app.
 * @param {URLSearchParams} options @param {string} path
 */
export function healthSelfTest(options, path) {
  // A window that is not in a frame is its own parent. There is then no app around the page to
  // ask, so the shared page takes over.
  if (parent === window) return sharedPage(options, path)
  const screen = createScreen(options)

  /** @param {string} title @param {string} hint @param {...(Node | string)} content */
  const step = (title, hint, ...content) =>
    screen.show(element('h1', {}, title), element('p', { class: 'grey' }, hint), ...content)

  const chooseRegion = () =>
    step(
      '最近哪里不舒服？',
      '第1步，共3步',
      element('div', { class: 'choices' }, ...regions.map((region) => button(region.name, () => chooseSymptoms(region), 'choice'))),
    )

  /** @param {typeof regions[number]} region */
  function chooseSymptoms(region) {
    /** @type {Set<string>} */
    const chosen = new Set()
    // The set is read at the click, not now, so the button can be made while nothing is chosen.
    // The symptoms go on in the order in which they were picked.
    const onward = button('下一步', () => chooseMain(region, [...chosen]))
    onward.toggleAttribute('disabled', true)
    const choices = Object.keys(region.symptoms).map((symptom) => {
      const choice = button(
        symptom,
        () => {
          // delete tells whether the symptom was there, so one press adds it and the next removes
          // it: pressing A, B and A again leaves only B.
          if (!chosen.delete(symptom)) chosen.add(symptom)
          choice.setAttribute('aria-pressed', String(chosen.has(symptom)))
          // Keeps the next steps from getting an empty list, on which chooseMain would have
          // nothing to offer.
          onward.toggleAttribute('disabled', !chosen.size)
        },
        'choice',
      )
      return choice
    })
    // Coming back to this step calls chooseSymptoms anew, with a fresh set, so earlier picks are
    // gone.
    step('有哪些表现？', '第2步，共3步，可以多选', element('div', { class: 'choices' }, ...choices), onward, button('上一步', chooseRegion, 'plain'))
  }

  /** @param {typeof regions[number]} region @param {string[]} chosen */
  function chooseMain(region, chosen) {
    // A single symptom is the main one without asking, so the third step is skipped.
    if (chosen.length === 1) return void finish(region, chosen, chosen[0])
    step(
      '最困扰您的是哪一个？',
      '第3步，共3步',
      element('div', { class: 'choices' }, ...chosen.map((symptom) => button(symptom, () => void finish(region, chosen, symptom), 'choice'))),
      button('上一步', () => chooseSymptoms(region), 'plain'),
    )
  }

  /** @param {typeof regions[number]} region @param {string[]} chosen @param {string} main */
  async function finish(region, chosen, main) {
    step('正在生成结果', '请稍等', element('div', { class: 'progress' }))
    // main must be a key of this region's symptoms; it is, because it comes from the choices drawn
    // from those keys.
    const { causes, advice } = region.symptoms[main]
    // With A and B chosen and B the worst, main_zz is 'B' and primary_zz is 'A、B'. The causes
    // travel as JSON text within the field zz.
    const result = { main_zz: main, primary_zz: chosen.join('、'), zz: JSON.stringify(causes) }
    const reply = await screen.call('health/health-self-test/report', result)
    // The optional chaining makes a missing reply count as a failure too, instead of throwing.
    if (reply?.code !== 0) {
      // Trying again repeats finish with the same arguments, so the person need not choose anew.
      const trouble = screen.explain(reply, () => void finish(region, chosen, main))
      return step('结果没有保存', '您的选择还在', trouble, button('重新开始', chooseRegion, 'plain'))
    }
    // The advice belongs to the main symptom alone, while the alarm signs hold for the whole
    // region.
    step(
      `${main}，先这样做`,
      `${region.name} · ${chosen.join('、')}`,
      element('div', { class: 'card' }, ...advice.map((text) => element('p', {}, `· ${text}`))),
      element('div', { class: 'card alarm' }, element('b', {}, '出现这些情况请立即就医'), element('p', {}, region.alarm)),
      element('p', { class: 'grey' }, '结果仅供参考，不能代替医生的诊断。'),
      ...waysOn(main, chosen, reply.data.picture),
      button('重新测一次', chooseRegion, 'plain'),
    )
  }

  chooseRegion()
  return { title: '健康自测', content: screen.content }
}
