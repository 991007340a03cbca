/** The sources of the app's data, as their licences ask to be named. */
export const CREDITS = [
  {
    what: 'Dictionary entries',
    source: 'CC-CEDICT, published by MDBG, adapted',
    licence: 'CC BY-SA 4.0',
    url: 'https://www.mdbg.net/chinese/dictionary?page=cc-cedict',
  },
  {
    what: 'Stroke drawings',
    source: 'Hanzi Writer Data, from Make Me a Hanzi and fonts by Arphic Technology',
    licence: 'Arphic Public License',
    url: 'https://github.com/chanind/hanzi-writer-data',
  },
  {
    what: 'Parts of characters',
    source: 'CJK Decomposition Data by Gavin Grover',
    licence: 'MIT License',
    url: 'https://github.com/amake/cjk-decomp',
  },
  {
    what: 'Radicals and stroke counts',
    source: 'Unihan database, © Unicode, Inc.',
    licence: 'Unicode License',
    url: 'https://www.unicode.org/charts/unihan.html',
  },
  {
    what: 'How common words are',
    source: 'Word list of jieba, © Sun Junyi',
    licence: 'MIT License',
    url: 'https://github.com/fxsjy/jieba',
  },
  {
    what: 'Reading text in pictures (browsers)',
    source: 'PP-OCRv4 models of PaddleOCR',
    licence: 'Apache License 2.0',
    url: 'https://github.com/PaddlePaddle/PaddleOCR',
  },
  {
    what: 'HSK levels',
    source: 'Syllabus of the HSK 3.0 exam, November 2025',
  },
  {
    what: 'World map',
    source: 'Made with Natural Earth, in part through world-atlas; Blue Marble: NASA Earth Observatory',
    licence: 'Public domain; ISC License',
    url: 'https://www.naturalearthdata.com/',
  },
  {
    what: 'Letters on the map',
    source: 'Noto Sans, © The Noto Project Authors',
    licence: 'SIL Open Font License',
    url: 'https://fonts.google.com/noto',
  },
  {
    what: 'Figures of countries',
    source: 'CLDR, © Unicode, Inc.; The World Factbook',
    licence: 'Unicode License',
    url: 'https://cldr.unicode.org',
  },
]
