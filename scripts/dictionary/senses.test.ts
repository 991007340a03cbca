import { expect, test } from 'vitest'
import { parseRow } from './sources/cedict'
import { cleanSenses, nameFirst } from './senses'

test.each([
  ['(literary) to walk', ['to walk (literary)']],
  ['(bound form) to walk; to go', ['to walk; to go']],
  ['book/CL:本[ben3],冊|册[ce4]/to write', ['book', 'to write']],
  ['a saw (CL:把[ba3])/to saw', ['a saw', 'to saw']],
  ['to help sb do sth', ['to help someone do something']],
  ['(Tw) taxi/Taiwan pr. [ji4 cheng2]/coll. pr. [ji1]', ['taxi (Taiwan)']],
  ['(used with 無|无[wu2] or 不[bu4]) entirely', ['entirely (used with 无 wú or 不 bù)']],
  ['name of 張家口市|张家口市[Zhang1 jia1 kou3 Shi4]', ['name of 张家口市 Zhāngjiākǒu Shì']],
  ['lit. draw legs on a snake (idiom); fig. to overdo it', ['to overdo it', 'lit. draw legs on a snake']],
  ['(loanword) coffee', ['coffee']],
  ['(guided) missile', ['(guided) missile']],
  ['centre of the theatre', ['center of the theater']],
  ['to rise (variant of 昇|升[sheng1])/to rise', ['to rise']],
  ['variant of 曆法|历法 calendar/old variant of 翌', ['calendar']],
  ['see 牛腩[niu2 nan3], brisket', ['brisket']],
  ['see you tomorrow', ['see you tomorrow']],
])('cleans %s', (senses, clean) => {
  expect(cleanSenses(parseRow(`字 字 [zi4] /${senses}/`).senses)).toEqual(clean)
})

test.each([
  ['Henan Province, capital Zhengzhou', ['Henan', 'province, capital Zhengzhou']],
  ['Shanghai municipality (short name 沪 Hù)', ['Shanghai', 'municipality (short name 沪 Hù)']],
  ['Li Bai (701-762), famous poet', ['Li Bai', 'famous poet (701-762)']],
  ['"Journey to the West", a novel', ['Journey to the West', 'a novel']],
  ['South Korea (Republic of Korea)', ['South Korea (Republic of Korea)']],
])('%s begins with the bare name', (sense, senses) => expect(nameFirst([sense])).toEqual(senses))
