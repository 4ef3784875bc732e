/**
 * Supplies two sample conversations as short lines of speaker, hours before the world's start and
 * text, which conversations.ts turns into full records.
 */
type Speaker = 'user' | 'pharmacist' | 'notice'

interface Talk {
  /** Also the pharmacist's id. */
  groupId: number
  /**
   * Matches the pharmacist lines at the end that are still to be read: two in the first talk.
   */
  unread: number
  /** The oldest first. */
  lines: [who: Speaker, hoursAgo: number, text: string][]
}

/**
 * One pair per day, the oldest first. They land from 400 down to 136 hours ago, between the
 * opening lines and the closing ones. Praise needs both values under 135 and 85, so only the tenth
 * and twelfth readings get it; 131/85 does not.
 */
const pressures = [
  [142, 91], [139, 90], [144, 92], [138, 88], [136, 87], [141, 89], [135, 86], [134, 88], [137, 85], [133, 84], [131, 85], [134, 83],
]

/** Two weeks of readings make a conversation that does not fit on one page. */
const diary = pressures.flatMap(([high, low], i): Talk['lines'] => [
  ['user', 400 - i * 24, `今早血压 ${high}/${low}`],
  ['pharmacist', 399.8 - i * 24, high < 135 && low < 85 ? '控制得不错，继续保持，少盐多走动。' : '记下了，明早同一时间再量一次，量之前先坐五分钟。'],
])

export const sampleTalks: Talk[] = [
  {
    groupId: 2,
    unread: 2,
    lines: [
      ['notice', 402, '沈一舟药师为您服务'],
      ['user', 401, '您好，我爸爸高血压，药应该什么时候吃？'],
      ['pharmacist', 400.9, '您好，请每天早上起床后一小时内量血压，把数字发给我，两周后我们一起看。'],
      ...diary,
      ['user', 7, '这两周的都发给您了，需要调整吗？'],
      ['pharmacist', 6.1, '整体在往下走，暂时不用换药。'],
      ['pharmacist', 6, '降压药建议固定在早上服用，先连续测一周血压再看要不要调整。'],
    ],
  },
  {
    groupId: 3,
    unread: 0,
    lines: [
      ['notice', 51, '温语晴药师为您服务'],
      ['user', 50.5, '最近在吃秋梨膏，有点感冒了还能吃吗？'],
      ['pharmacist', 50, '膏方每天早晚各一勺，感冒的时候先停一停哦。'],
    ],
  },
]
