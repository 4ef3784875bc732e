import { members } from './community'
import type { User } from './user'

const joined = Date.parse('2023-03-08T09:30:00+08:00')

/** They log in like the others, with a phone number and a password that follow from the id. */
const communityMembers = members.map(([nickname, face], i): User => {
  const id = 2001 + i
  return {
    id,
    mobile: `1380000${id}`,
    nickname,
    password: `jihe${id}`,
    avatar_url: `/pictures/avatar/${face}.svg`,
    sex: face.startsWith('man') ? 1 : 2,
    birthday: `${1960 + ((i * 7) % 40)}-0${1 + (i % 9)}-1${i % 9}`,
    is_new: 0,
    is_hobby: 1,
    is_choice_hobby: 1,
    joined,
    sample: true,
  }
})

export const sampleUsers: User[] = [
  {
    id: 1001,
    mobile: '13800001001',
    nickname: '林小满',
    password: 'jihe1001',
    avatar_url: '/pictures/avatar/woman-1001.svg',
    sex: 2,
    birthday: '1992-05-21',
    weixin: 'wx-lin',
    is_new: 0,
    is_hobby: 1,
    is_choice_hobby: 1,
    joined,
    sample: true,
  },
  {
    id: 1002,
    mobile: '13800001002',
    nickname: '周大勇',
    password: 'jihe1002',
    avatar_url: '/pictures/avatar/man-1002.svg',
    sex: 1,
    birthday: '1968-11-02',
    apple: 'apple-zhou',
    is_new: 0,
    is_hobby: 1,
    is_choice_hobby: 1,
    joined,
    sample: true,
  },
  {
    id: 1003,
    mobile: '13800001003',
    nickname: '陈医生',
    password: 'jihe1003',
    avatar_url: '/pictures/avatar/doctor-1003.svg',
    sex: 1,
    birthday: '1980-01-15',
    is_new: 0,
    is_hobby: 1,
    is_choice_hobby: 1,
    joined,
    sample: true,
  },
  {
    id: 1004,
    mobile: '',
    nickname: '田小禾',
    password: 'jihe1004',
    avatar_url: '/pictures/avatar/woman-1004.svg',
    sex: 2,
    birthday: '1999-08-16',
    is_new: 0,
    is_hobby: 1,
    is_choice_hobby: 1,
    joined,
    sample: true,
  },
  ...communityMembers,
]
