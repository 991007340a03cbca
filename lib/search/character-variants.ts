/**
 * Traditional characters that are written for one another. The dictionary has each word in one spelling: 台灣, 裡面,
 * 了解. Others write 臺灣, 裏面, 瞭解.
 */
const INTERCHANGEABLE =
  '佈布 麵面麪 彙匯 閑閒 週周 砲炮 瞭了 份分 盪蕩 台臺檯颱 製制 託托 裏裡里 麽麼 煙菸 複復覆 併並并 傢家 鑒鑑 卷捲 艷豔 悽淒 ' +
  '沈沉 沖衝 盡儘 讚贊 盃杯 佔占 侷局 僱雇 勛勳 兇凶 註注 矇蒙 嚐嘗 迴回 嶽岳 巖岩 弔吊 歎嘆 摺折 曆歷 汙污 溼濕 燬毀 獃呆 祕秘 譁嘩 ' +
  '鉅巨 錶表 桿杆 餬糊 銹鏽 準准 倖幸 緻致 纔才 喫吃 呪咒 唸念 峯峰 嫺嫻 慾欲 揹背 搾榨 擡抬 昇升陞 暎映 洩泄 滙匯 煖暖 牀床 癡痴 ' +
  '癒愈 硃朱 穀谷 簷檐 紮扎 羣群 脣唇 着著 爲為 蹟跡 証證 遊游 鈎鉤 鍊煉 釦扣 韮韭 餵喂 餽饋 鵝鵞 籤簽 係繫系 諮咨 蓆席 滷鹵 乾干幹 鬥斗'

const alike = new Map(INTERCHANGEABLE.split(' ').flatMap((group) => [...group].map((char) => [char, group])))

const MOST_SPELLINGS = 32

/** The ways to write a text with such characters, the text itself left out. */
export function otherSpellings(text: string): string[] {
  let spellings = ['']
  for (const char of text) {
    const choices = [...(alike.get(char) ?? char)]
    spellings = spellings
      .flatMap((start) => choices.map((choice) => start + choice))
      .sort((a, b) => Number(text.startsWith(b)) - Number(text.startsWith(a)))
      .slice(0, MOST_SPELLINGS)
  }
  return spellings.filter((spelling) => spelling !== text)
}
