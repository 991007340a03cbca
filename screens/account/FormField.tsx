import type { ComponentProps } from 'react'
import { makeStyles } from '@/ui/make-styles'
import { TextField } from '@/ui/TextField'

/** A text field of a page. */
export function FormField({ style, ...props }: ComponentProps<typeof TextField>) {
  return <TextField {...props} style={[useStyles().field, style]} />
}

export function EmailField(props: ComponentProps<typeof TextField>) {
  return (
    <FormField
      placeholder="Email"
      keyboardType="email-address"
      autoCapitalize="none"
      autoCorrect={false}
      autoComplete="email"
      textContentType="emailAddress"
      {...props}
    />
  )
}

type CodeProps = { value: string; onChange: (digits: string) => void; onSubmit: () => void }

/** For the six digits that came by mail. Everything else that is typed or pasted falls away. */
export function CodeField({ value, onChange, onSubmit }: CodeProps) {
  return (
    <FormField
      value={value}
      onChangeText={(text) => onChange(text.replace(/\D/g, '').slice(0, CODE_LENGTH))}
      onSubmitEditing={() => isWholeCode(value) && onSubmit()}
      placeholder="Enter 6-digit code"
      keyboardType="number-pad"
      autoComplete="one-time-code"
      textContentType="oneTimeCode"
      style={useStyles().code}
    />
  )
}

const CODE_LENGTH = 6
export const isWholeCode = (code: string) => code.length === CODE_LENGTH

const useStyles = makeStyles((palette) => ({
  field: { height: 48, paddingHorizontal: 14, backgroundColor: palette.card },
  code: { textAlign: 'center', letterSpacing: 2 },
}))
