import { useState } from 'react'
import { Pressable, Text } from 'react-native'
import { createDeck } from '@/lib/study/decks'
import { useTheme } from '@/lib/theme/theme'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { NameSheet } from '@/ui/sheets/NameSheet'

export function NewDeckButton() {
  const palette = useTheme()
  const styles = useStyles()
  const [naming, setNaming] = useState(false)
  const [text, setText] = useState('')
  const name = text.trim()

  const create = () => {
    void createDeck(name)
    setText('')
    setNaming(false)
  }
  return (
    <>
      <Pressable
        role="button"
        hitSlop={12}
        onPress={() => setNaming(true)}
        style={({ pressed }) => [styles.button, pressed && styles.pressed]}
      >
        <Icon name="add" size={18} color={palette.accentText} />
        <Text style={styles.label}>New deck</Text>
      </Pressable>
      <NameSheet
        visible={naming}
        title="New Deck"
        placeholder="Deck name"
        action="Create"
        value={text}
        onChangeText={setText}
        canSubmit={name !== ''}
        onSubmit={create}
        onClose={() => setNaming(false)}
      />
    </>
  )
}

const useStyles = makeStyles((palette) => ({
  button: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  pressed: { opacity: 0.6 },
  label: { fontSize: 14, fontWeight: '600', color: palette.accentText },
}))
