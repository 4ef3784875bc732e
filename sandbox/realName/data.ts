/** Names by identity number. */
export const citizens: Record<string, string> = {
  '330199199205210429': '林小满',
  '330199202106010135': '林果果',
  '330199195503180266': '王桂兰',
  '330199195307040151': '林建国',
  '330199196811020314': '周大勇',
  '330199200104200489': '周晓棠',
  '330199198001150175': '陈明远',
  '330199199908160640': '田小禾',
}

/** How somebody may feel who buys a restricted medicine. */
export const symptoms = ['无症状', '发热', '咳嗽', '乏力', '咽痛', '腹泻']
