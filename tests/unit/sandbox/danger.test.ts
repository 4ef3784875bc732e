/*
 * Holds complaints in everyday words against the check for emergencies, in both directions: real
 * alarms must be caught, and similar words that are harmless, denied or long past must not raise
 * one.
 */
import { isDangerous } from '@sandbox/remedies/danger'
import { expect, test } from 'vitest'

/**
 * Splits at white space, so a phrase may contain a Chinese comma but no blank.
 */
const listed = (texts: string) => texts.trim().split(/\s+/)

test.each(
  listed(`
    心脏疼 胸口像压了块石头 胸闷，左胳膊也疼 我爸心梗 心绞痛 心跳特别快，一分钟150下 高压190
    鱼刺卡住了喉咙 嗓子肿，身上起疹子，憋气 口眼歪斜 半边身子没劲 说不出话来 孩子抽了 叫不醒
    拉的屎有血 大便是黑的 大便像柏油 吐了咖啡色的东西 流血不止 失去知觉 有没有治胸痛的药 痰里有血 怀孕见红了 胎动少了 喝了农药 布洛芬吃了20片 被狗咬了 生锈的钉子扎了脚
    活着没意思 体温41 三十九度八 烧到40.2 两个月的宝宝发烧 血糖2.8
  `),
)('%s must not wait', (text) => expect(isDangerous(text)).toBe(true))

test.each(
  listed(`
    没有胸痛，咳嗽 胸口起了几颗痘 有心绞痛病史，感冒了 脑梗三年了，想续药 怎么预防中风 有心脏病，头痛 鼻塞，呼吸不畅 嗓子哑得说不出话
    手划破了，流了点血 怀孕三个月，没有出血 便秘，有高血压 方便带血压计吗 这药吃多久 会不会过量 吃了两片布洛芬 40岁，发烧 发烧40岁
    血压150，头有点晕 左边牙疼 胳膊断断续续疼 鼻涕流不止 脸上长青春痘 牙疼得厉害 孩子发烧38.5度，精神好 想死机了
  `),
)('%s is no emergency', (text) => expect(isDangerous(text)).toBe(false))
