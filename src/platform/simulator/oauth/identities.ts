/** People this phone may be signed in as at WeChat or Apple. */
export interface Identity {
  id: string
  name: string
  note: string
  colour: string
}

export const weChatIdentities: Identity[] = [
  { id: 'wx-lin', name: '小满', note: '已绑定手机号', colour: '#e8a15b' },
  { id: 'wx-qiao', name: '乔木', note: '尚未注册', colour: '#6c9bd2' },
  { id: 'wx-su', name: '苏打饼干', note: '尚未注册', colour: '#9b7fc9' },
]

export const appleIdentities: Identity[] = [
  { id: 'apple-zhou', name: '周大勇', note: '已绑定手机号', colour: '#5b7f95' },
  { id: 'apple-he', name: '何田田', note: '尚未注册', colour: '#c97f8f' },
]
