import { parse } from 'yaml'
import { contentFile, readContent } from '../dictionary/sources/files'

/** The lines of a text file in content/, cut at their bars, without comments. */
export const readRecords = (path: string) =>
  readContent(contentFile(path))
    .split('\n')
    .map((line, index) => ({ place: `content/${path}:${index + 1}`, line: line.trim() }))
    .filter(({ line }) => line && !line.startsWith('#'))
    .map(({ place, line }) => ({ place, fields: line.split(' | ') }))

export const readYaml = <Content>(path: string) => parse(readContent(contentFile(path))) as Content
