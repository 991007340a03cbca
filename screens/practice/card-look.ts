import { makeStyles } from '@/ui/make-styles'

export const useCardLook = makeStyles((palette) => ({
  card: {
    position: 'absolute',
    top: 12,
    left: 16,
    right: 16,
    bottom: 16,
    borderWidth: 1,
    borderRadius: 20,
    borderColor: palette.cardBorder,
    backgroundColor: palette.card,
    overflow: 'hidden',
    // a card turns about a point below itself, as in a hand
    transformOrigin: '50% 120%',
  },
}))
