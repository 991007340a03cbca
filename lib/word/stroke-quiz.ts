import { judgeStroke, type Point } from './stroke-judge'

/** A character that a learner writes stroke by stroke. */
export function strokeQuiz(medians: Point[][], leniency: number) {
  let written = 0
  let misses = 0
  let mistakes = 0
  return {
    /** Takes what was drawn for the next stroke. */
    draw(line: Point[]) {
      const verdict = judgeStroke(line, medians, written, leniency)
      if (verdict === 'right') {
        written++
        misses = 0
      } else if (verdict === 'wrong') {
        misses++
        mistakes++
      }
      return { verdict, written, misses, mistakes, complete: written === medians.length }
    },
  }
}
