import { CARD_CHOICES } from '@/lib/study/card-styles'
import { parseDeckRoundSize } from '@/lib/study/deck-round-size'
import { practiceModes } from '@/lib/study/practice-modes'

// Everything that the table of settings keeps, how its text reads, and what holds until the user has chosen.

interface Setting<Value> {
  parse(text: string | null): Value
  format(value: Value): string
}

const readAs = <Value>(parse: (text: string | null) => Value): Setting<Value> => ({ parse, format: String })

/** Whoever uses it knows what it says. */
const text = readAs((stored) => stored ?? '')

const wholeNumber = readAs((stored) => parseInt(stored ?? '', 10) || 0)

const flag = (atFirst: boolean): Setting<boolean> => ({
  parse: (stored) => (atFirst ? stored !== '0' : stored === '1'),
  format: (on) => (on ? '1' : '0'),
})

/** `older` is what earlier versions of the app stored for some of the values. */
const oneOf = <const Value extends string | number | boolean>(
  values: readonly [Value, ...Value[]],
  {
    atFirst = values[0],
    older = {},
  }: { atFirst?: NoInfer<Value>; older?: Record<string, NoInfer<Value>> } = {},
) => ({
  ...readAs((stored) => values.find((value) => String(value) === stored) ?? older[stored ?? ''] ?? atFirst),
  values,
})

const cardAudio = oneOf(CARD_CHOICES.autoPlayWord, { older: { true: 'front' } })

/** These stay on the device … */
const OF_DEVICE = {
  font_scale: text,
  theme_mode: text,
  list_show_traditional: flag(false),
  audio_mode: oneOf(['natural', 'backup', 'phone'], { atFirst: 'backup' }),
  audio_speed: oneOf([0.6, 0.8, 1, 1.2], { atFirst: 1 }),
  phone_voice_id: text,

  // what was open when the app was closed
  nav_state: text,
  route_restore_pending: flag(false),
  word_pane_stack: text,
  flashcards_selected_deck: text,
  translate_current_entry: text,
  translate_draft: text,
  dict_search_query: text,

  // tips for new users
  first_run_since: text,
  first_run_forced: flag(false),
  first_run_intro: flag(false),
  first_run_starters: flag(false),
  first_run_study: flag(false),

  search_input: text,
  handwriting_recent: text,
  breakdown_write: flag(false),
  word_ex_pinyin: flag(true),
  word_ex_en: flag(true),
  stroke_grid: flag(false),
  stroke_outline: flag(true),
  translate_show_pinyin: text,
  translate_show_english: text,

  // the order of lists
  browse_sort: text,
  hsk_sort: text,
  hsk_chars_sort: text,
  hsk_sentences_sort: text,
  radicals_sort: text,
  animals_sort: text,
  dishes_sort: text,
  festivals_sort: text,
  ingredients_sort: text,
  people_sort: text,
  places_sort: text,

  camera_full_quality: flag(false),
  camera_translate_notice: flag(false),
  scan_auto_ai: flag(true),
  scan_zoom_coach: wholeNumber,

  map_frame: text,
  map_names: text,
  map_show: text,

  // cards and rounds
  fc_start_mode: text,
  fc_review_scope: text,
  fc_mode: oneOf(practiceModes),
  fc_direction: oneOf(CARD_CHOICES.direction),
  fc_shuffle: oneOf(['shuffled', 'inorder', 'weak'], { older: { true: 'weak', false: 'inorder' } }),
  fc_missed: oneOf(['spaced', 'onepass', 'soon', 'endround']),
  fc_deck_round: readAs(parseDeckRoundSize),
  fc_preset_local: text,
  swipe_haptics: flag(true),

  fc_show_example: oneOf(CARD_CHOICES.exampleMode, { older: { true: 'front', false: 'off' } }),
  fc_randomize_example: oneOf(CARD_CHOICES.randomizeExample),
  fc_autoplay: cardAudio,
  fc_autoplay_example: cardAudio,
  fc_show_pinyin_front: oneOf(CARD_CHOICES.pinyinFront, { older: { true: 'word' } }),
  fc_show_traditional: oneOf(CARD_CHOICES.showTraditional),
  fc_show_measure_word: oneOf(CARD_CHOICES.showMeasureWord),

  fc_stroke_grid: oneOf([true, false]),
  fc_stroke_outline: oneOf([true, false]),
  fc_stroke_pinyin: oneOf([true, false]),
  fc_stroke_meaning: oneOf([true, false]),
  fc_stroke_show_hanzi: oneOf([true, false]),
  fc_stroke_leniency: oneOf(['normal', 'strict', 'lenient']),
  /** So many misses of one stroke, and it is shown; 0 for never. */
  fc_stroke_hint_after: readAs((stored) => (/^\d+$/.test(stored ?? '') ? Number(stored) : 3)),
  fc_stroke_autoplay: oneOf(['after', 'before', 'off'], { older: { true: 'after', false: 'off' } }),
  fc_stroke_script: oneOf(['simplified', 'traditional']),
  fc_show_stroke_count: oneOf([false, true]),

  // of earlier versions of the app
  search_draw: flag(false),
  translate_alt_show_pinyin: flag(true),
  translate_alt_show_meaning: flag(true),
  translate_pending: text,
}

/** … and these travel to the user's other devices. */
const OF_ACCOUNT = {
  fc_review_round_size: wholeNumber,
  fc_review_difficulty: oneOf(['softer', 'balanced', 'harder'], { atFirst: 'balanced' }),
  fc_learn_round_size: wholeNumber,
  fc_learn_list: text,
  fc_learn_order: oneOf(['frequency', 'random']),
  fc_learn_lists: text,
  fc_learn_mode: oneOf(['sequence', 'mixed']),
  fc_review_goal: wholeNumber,
  fc_learn_goal: wholeNumber,
  fc_presets: text,
}

export const SETTINGS = { ...OF_DEVICE, ...OF_ACCOUNT }
export const SYNCED_SETTINGS: readonly string[] = Object.keys(OF_ACCOUNT)

export type SettingKey = keyof typeof SETTINGS
export type SettingValue<Key extends SettingKey> = ReturnType<(typeof SETTINGS)[Key]['parse']>
export type SettingValues = { [Key in SettingKey]?: SettingValue<Key> }

export const settingOf = <Key extends SettingKey>(key: Key) =>
  SETTINGS[key] as unknown as Setting<SettingValue<Key>>
