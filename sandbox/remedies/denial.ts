import { signs } from './danger'
import { names, spoken } from './symptoms'
import { mattersSaid } from './told'

let denials: RegExp | undefined

/** 没有胸闷、头晕 and 过敏没有. Only symptoms follow each other without a sign between them: after 没有过敏 somebody may begin anew. */
function makeDenials() {
  const symptoms = `(?:${names().map(([, said]) => said).join('|')}){1,5}`
  const known = `(?:${signs}|${mattersSaid}|${symptoms})`
  const before = '(?<![有会怀])(?:没有?|无|不|未)(?:对|任何|其他|别的|药物|食物|明显|出现|可能|会)*'
  const after = '(?:都|也)?(?:没有?|无)[的了啊哦]*(?=$|[，,。;；\\s])'
  return new RegExp(`${before}${known}(?:[、和或及]${known})*|(?<!除[^，,]{0,4})${known}${after}`, 'g')
}

/** What somebody says in plain words, but for what he denies. */
export function withoutDenied(text: string) {
  let denied = ''
  denials ??= makeDenials()
  const rest = spoken(text).replace(denials, (said) => ((denied += said), '·'))
  return { rest, denied }
}
