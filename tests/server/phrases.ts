// Answers that show all that a translation can have. The translator makes up the rest from the dictionary.

type Row = { zh: string; pinyin: string; en: string }

export type KnownPhrase = {
  input: string
  title: string
  sentences: (Row & {
    typed?: string
    changed?: [typed: string, better: string]
    why?: string[]
    literal?: string
  })[]
  note?: string
  corrections?: { wrong: string; correct: string; why: string }[]
  answers?: (Row & { note?: string })[]
  notes?: { type: string; text: string }[]
  alternatives?: (Row & { why: string })[]
}

export const phrases: KnownPhrase[] = [
  {
    input: '你吃饭了吗？',
    title: 'A friendly greeting',
    sentences: [{ zh: '你吃饭了吗？', pinyin: 'Nǐ chīfàn le ma?', en: 'Have you eaten?' }],
    note: 'Around mealtimes it’s often just a way of saying hello.',
    answers: [
      { zh: '吃了，你呢？', pinyin: 'Chī le, nǐ ne?', en: 'I have. And you?' },
      { zh: '还没呢。', pinyin: 'Hái méi ne.', en: 'Not yet.', note: 'May well get you invited.' },
    ],
    notes: [{ type: 'culture', text: 'Older people say it most. Nobody expects a report of what you ate.' }],
    alternatives: [
      { zh: '吃了吗？', pinyin: 'Chī le ma?', en: 'Eaten yet?', why: 'Shorter, between neighbours' },
    ],
  },
  {
    input: '我昨天买了三个书。',
    title: 'Buying books',
    sentences: [
      {
        zh: '我昨天买了三本书。',
        pinyin: 'Wǒ zuótiān mǎi le sān běn shū.',
        en: 'I bought three books yesterday.',
        typed: '我昨天买了三个书。',
        changed: ['三个', '三本'],
        why: ['Books are counted with 本.'],
      },
    ],
    corrections: [{ wrong: '三个书', correct: '三本书', why: 'Books are counted with 本, not 个.' }],
    notes: [{ type: 'grammar', text: '本 also counts magazines, dictionaries and notebooks.' }],
  },
  {
    input: '我是很高兴。',
    title: 'Being happy',
    sentences: [
      {
        zh: '我很高兴。',
        pinyin: 'Wǒ hěn gāoxìng.',
        en: 'I’m happy.',
        typed: '我是很高兴。',
        changed: ['是很', '很'],
        why: ['An adjective needs no 是 before it; 很 joins it to its subject.'],
        literal: 'I very happy.',
      },
    ],
    corrections: [{ wrong: '是很高兴', correct: '很高兴', why: 'An adjective follows 很 without 是.' }],
  },
  {
    input: '明天的会议改到下午三点了。麻烦你通知一下小李。谢谢！',
    title: 'A meeting is moved',
    sentences: [
      {
        zh: '明天的会议改到下午三点了。',
        pinyin: 'Míngtiān de huìyì gǎidào xiàwǔ sān diǎn le.',
        en: 'Tomorrow’s meeting has been moved to 3 p.m.',
      },
      {
        zh: '麻烦你通知一下小李。',
        pinyin: 'Máfan nǐ tōngzhī yíxià Xiǎo Lǐ.',
        en: 'Could you let Xiao Li know?',
      },
      { zh: '谢谢！', pinyin: 'Xièxie!', en: 'Thanks!' },
    ],
    answers: [
      {
        zh: '好的，我马上告诉他。',
        pinyin: 'Hǎo de, wǒ mǎshàng gàosu tā.',
        en: 'OK, I’ll tell him right away.',
      },
    ],
    notes: [{ type: 'tone', text: '麻烦你 makes a request polite: "may I trouble you to …".' }],
  },
  {
    input: 'Can I pay by card?',
    title: 'Paying by card',
    sentences: [{ zh: '可以刷卡吗？', pinyin: 'Kěyǐ shuākǎ ma?', en: 'Can I pay by card?' }],
    note: 'Most people in China pay with their phones, so have another way ready.',
    answers: [
      { zh: '可以。', pinyin: 'Kěyǐ.', en: 'You can.' },
      {
        zh: '不好意思，不能刷卡。',
        pinyin: 'Bù hǎoyìsi, bù néng shuākǎ.',
        en: 'Sorry, we don’t take cards.',
      },
    ],
    alternatives: [
      { zh: '能刷卡吗？', pinyin: 'Néng shuākǎ ma?', en: 'Do you take cards?', why: 'Just as common' },
      {
        zh: '可以用信用卡吗？',
        pinyin: 'Kěyǐ yòng xìnyòngkǎ ma?',
        en: 'Can I use a credit card?',
        why: 'When it has to be a credit card',
      },
    ],
  },
  {
    input: 'How do I get to the train station?',
    title: 'Asking the way',
    sentences: [
      {
        zh: '去火车站怎么走？',
        pinyin: 'Qù huǒchēzhàn zěnme zǒu?',
        en: 'How do I get to the train station?',
      },
    ],
    answers: [
      { zh: '一直往前走。', pinyin: 'Yìzhí wǎng qián zǒu.', en: 'Straight ahead.' },
      { zh: '坐地铁最快。', pinyin: 'Zuò dìtiě zuì kuài.', en: 'The subway’s fastest.' },
    ],
    notes: [{ type: 'usage', text: 'Begin with 请问, "may I ask", when you stop a stranger.' }],
  },
  {
    input: 'Long time no see!',
    title: 'Meeting again',
    sentences: [{ zh: '好久不见！', pinyin: 'Hǎojiǔ bújiàn!', en: 'Long time no see!' }],
    answers: [
      { zh: '是啊，最近怎么样？', pinyin: 'Shì a, zuìjìn zěnmeyàng?', en: 'It’s been ages. How are things?' },
    ],
  },
  {
    input: 'I’m running late. Start without me.',
    title: 'Running late',
    sentences: [
      { zh: '我要迟到了。', pinyin: 'Wǒ yào chídào le.', en: 'I’m running late.' },
      { zh: '你们先开始吧。', pinyin: 'Nǐmen xiān kāishǐ ba.', en: 'Start without me.' },
    ],
    alternatives: [
      {
        zh: '我会晚一点到，你们先开始吧。',
        pinyin: 'Wǒ huì wǎn yìdiǎn dào, nǐmen xiān kāishǐ ba.',
        en: 'I’ll be a little late, so go ahead and start.',
        why: 'Sounds more relaxed',
      },
    ],
  },
]
