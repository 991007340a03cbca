import type { CompactToken } from '../dictionary/compact-entry'
import { annotateSentence } from './annotate'
import { readYaml } from './files'
import { checkIcon } from './icons'
import type { Lexicon } from './lexicon'
import { bracketChinese } from './marks'
import type { Problems } from './problems'

type Skill = 'understand' | 'ask' | 'talk' | 'read' | 'write'

/** A scene as we write it: one task of a level and the dialogue that shows it. */
interface WrittenScene {
  icon: string
  title: string
  examples: string
  setting: string
  can: Partial<Record<Skill, string>>[]
  lines: { you?: string; them?: string; en: string }[]
  read?: { label: string; zh: string; en: string }
}

export interface Task {
  icon: string
  title: string
  examples: string
}

export interface Scene {
  setting: string
  cando: { skill: string; can: string }[]
  lines: { you: boolean; tk: CompactToken[]; en: string }[]
  read?: { label: string; tk: CompactToken[]; en: string }
}

/** What a learner can do in China at each level: as many tasks as the level's page has room for. */
const TASKS_PER_LEVEL = [15, 17, 22, 30, 28, 24, 30]
const SKILLS = new Set(['understand', 'ask', 'talk', 'read', 'write'])

export function buildScenes(lexicon: Lexicon, problems: Problems) {
  const tasks: Record<string, Task[]> = {}
  const scenes: Record<string, Scene[]> = {}

  for (const [index, count] of TASKS_PER_LEVEL.entries()) {
    const file = `scenes/${index + 1}.yaml`
    const written = readYaml<WrittenScene[]>(file)
    problems.at(`content/${file}`, () => {
      if (written.length !== count) throw new Error(`${written.length} scenes, not ${count}`)
    })
    const [levelTasks, levelScenes]: [Task[], Scene[]] = [[], []]
    for (const scene of written) {
      problems.at(`content/${file}, “${scene.title}”`, () => {
        if (!scene.title || !scene.examples || !scene.setting)
          throw new Error('no title, examples or setting')
        checkIcon(scene.icon)
        levelTasks.push({ icon: scene.icon, title: scene.title, examples: bracketChinese(scene.examples) })
        levelScenes.push(buildScene(scene, lexicon))
      })
    }
    tasks[index + 1] = levelTasks
    scenes[index + 1] = levelScenes
  }
  return { tasks, scenes }
}

const buildScene = ({ setting, can, lines, read }: WrittenScene, lexicon: Lexicon): Scene => ({
  setting,
  cando: can.flatMap(Object.entries).map(([skill, text]) => {
    if (!SKILLS.has(skill)) throw new Error(`no skill: ${skill}`)
    return { skill, can: text }
  }),
  lines: lines.map(({ you, them, en }) => ({
    you: you !== undefined,
    tk: annotateSentence(you ?? them!, lexicon),
    en,
  })),
  ...(read && { read: { label: read.label, tk: annotateSentence(read.zh, lexicon), en: read.en } }),
})
