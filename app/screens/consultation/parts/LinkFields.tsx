import { FloatingTitleTextInputField } from '@/components/form/FloatingTitleTextInputField';
import { emptyFunction } from '@/core/notices/snackbar';
import { palette } from '@/core/theme';

export const LINK_SUBJECT = 'Consultation Link';

const readOnly = {
  isEditable: false,
  noAutoFocus: true,
  titleActiveColor: palette.brownishGrey,
  updateMasterState: emptyFunction,
};

/** What the text message will say. It is only shown: the backend writes its own. */
export function LinkFields({ message }: { message: string }) {
  return (
    <>
      <FloatingTitleTextInputField
        {...readOnly}
        attrName="subject"
        title="Subject"
        value={LINK_SUBJECT}
      />
      <FloatingTitleTextInputField
        {...readOnly}
        multiline
        attrName="message"
        title="Message"
        value={message}
        textInputStyles={{ minHeight: 124 }}
      />
    </>
  );
}
