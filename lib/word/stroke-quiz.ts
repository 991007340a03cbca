import { judgeStroke, type StrokePoint } from './stroke-judge'

/** A character that a learner writes stroke by stroke. */
export function strokeQuiz(medians: StrokePoint[][], leniency: number) {
  let written = 0
  let misses = 0
  let mistakes = 0
  return {
    /** Takes what was drawn for the next stroke. */
    draw(line: StrokePoint[]) {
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
