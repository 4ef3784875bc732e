/** Texts as they are compared with what people write: 牙疼 for 牙痛, 维生素c for 维生素C. */
export const plain = (text: string) => text.toLowerCase().replaceAll('疼', '痛')
