import { View } from 'react-native'
import { ScrollPage } from '@/ui/ScrollPage'
import { STUDY_ABOUT_TITLE } from '../about/content'
import { StudyAboutBody } from '../about/StudyAboutBody'

/** How Review works, on a page of its own. */
export const ReviewAbout = ({ onBack }: { onBack?: () => void }) => (
  <ScrollPage isText title={STUDY_ABOUT_TITLE.review} onBack={onBack}>
    <View>
      <StudyAboutBody feature="review" />
    </View>
  </ScrollPage>
)
