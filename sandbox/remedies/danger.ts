import { pattern } from './wording'

/** What must not wait. It need not be whole: whatever nobody understands is asked about before a medicine is named. */
const SIGNS = `
胸…痛 胸…紧 胸…压 胸…堵 胸口闷 胸口像 心口痛 心脏痛 心绞痛 心梗 冷汗 心跳…1[4-9]\\d 压(?![计仪])…1[89]\\d 压(?![计仪])…2\\d\\d
喘不 喘气 突然…喘 腿肿…喘 不来气 不过气 气上不来 呼吸困难 呼吸…费力 憋气 憋得慌 躺不平 窒息 噎住 卡…喉 鱼刺 喉咙发紧 唇…肿 唇…紫 脸发紫 脸都紫 脸发青
昏迷 休克 昏倒 晕倒 晕过去 叫不醒 抽搐 抽抽 惊厥 胡话 说话…不清 口齿不清 嘴…歪 脸…歪 歪斜 半边身 半身不遂 失去知觉 没知觉 突然…看不 突然…没劲 突然…没力
欲裂 炸裂 头痛…裂 从…没…这么痛 剧痛 右下腹…痛 睾丸…痛 不放屁 尿不出 天没…尿 不吃不喝 新生儿发烧 烧…39\\.[5-9] 烧到4\\d 体温4\\d 40度 41度 血糖2\\.\\d 血糖[23]\\d
吐血 呕血 咳血 便血 拉血 [吐咳痰拉]…[有带出是]血 大便…[有带出是]血 大便…黑 黑…大便 黑便 拉…是黑 柏油 吐…咖啡 见红 孕…出血 大出血 血…止不住 止不住血 流血不止
羊水破 胎动少 胎动没 中毒 误服 误食 误喝 农药 鼠药 瓶安眠药 洁厕 吃错药 吃了[2-9]\\d[片粒] 触电 溺水 车祸 骨折了 撞…头 楼…[摔掉滚] 开水烫 狗咬 猫抓 蛇咬 生锈 钉子扎
不想活(?!动) 不想醒 想死 想不开 活着没 活着…累 一了百了 自杀 轻生 割腕 跳楼 伤害自己
`

/** What somebody has lived with for long is none, such as 心梗后两年. */
const IS_OLD = '[^，,。;；\\s]{0,5}(史|稳定|(?<!老)年)'

export const signs = `(?:${pattern(SIGNS).trim().replace(/\s+/g, '|')})(?!\\d|${IS_OLD})`

/** For every answer after such a sign. */
export const CALL_FOR_HELP =
  '您之前说的情况可能有危险，请马上拨打120或去最近的急诊，本次咨询不再推荐药品。如已就医，可以结束会话后重新咨询。'
