const operators: Record<string, string> = {
  中国移动: '134 135 136 137 138 139 147 150 151 152 157 158 159 172 178 182 183 184 187 188 195 198',
  中国联通: '130 131 132 145 155 156 166 171 175 176 185 186',
  中国电信: '133 149 153 173 177 180 181 189 199 191',
  中国广电: '192',
}

const UNKNOWN = '未知号码'

/** The ranges of numbers that can be topped up, some of which belong to no operator known here. */
const pattern = /^1(3\d|4[014-9]|5[0-35-9]|6[25-7]|7[0-8]|8\d|9[0-35-9])\d{8}$/

export const isTopUpNumber = (number: string) => pattern.test(number)

export function operatorOf(number: string) {
  // Satellite phones share a range with 中国移动.
  if (!isTopUpNumber(number) || number.startsWith('1349')) return UNKNOWN
  return Object.keys(operators).find((name) => operators[name]!.split(' ').includes(number.slice(0, 3))) ?? UNKNOWN
}

/** Such as 138 0013 8000. */
export const groupedNumber = (number: string) => number.replace(/^(\d{3})(\d{4})(\d{4})$/, '$1 $2 $3')
