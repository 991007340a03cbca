import { Children, type ReactNode } from 'react'
import { spokenLanguage } from '@/lib/word/spoken-language'

/**
 * Lets screen readers read Chinese and pinyin with a Chinese voice: browsers by `lang`, iOS by the other. What the
 * text holds in texts of its own doesn't count.
 */
export function spoken(text: ReactNode): { lang?: string; accessibilityLanguage?: string } {
  const own = typeof text === 'string' ? text : ownText(text)
  const lang = spokenLanguage(own)
  return lang ? { lang, accessibilityLanguage: 'zh-CN' } : {}
}

const ownText = (children: ReactNode) =>
  Children.toArray(children)
    .filter((child) => typeof child === 'string')
    .join('')
