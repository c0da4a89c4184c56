import { FeedbackArt } from '@/assets/art/FeedbackArt';
import { ConfirmationAlertModal } from '@/components/modals/ConfirmationAlertModal';

interface Props {
  store: string;
  onYes: () => void;
  onNo: () => void;
}

export function RatingQuestion({ store, onYes, onNo }: Props) {
  return (
    <ConfirmationAlertModal
      imageIcon={<FeedbackArt size={90} />}
      title="Rate Noverra"
      containt={`Would you mind giving us a 5 star rating on ${store}?`}
      removeTopMargin
      positiveBtnTitle="Yes, Sure"
      positiveAction={onYes}
      negativeBtnTitle="Not Now"
      negativeAction={onNo}
    />
  );
}
