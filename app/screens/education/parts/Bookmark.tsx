import { IconButton, type IconButtonProps } from '@/components/IconButton';

interface Props extends Pick<IconButtonProps, 'color' | 'style' | 'onPress'> {
  title: string;
  isSaved: boolean;
}

export function Bookmark({ title, isSaved, ...button }: Props) {
  return (
    <IconButton
      icon={isSaved ? 'bookmark' : 'bookmark-outline'}
      label={isSaved ? `Remove ${title} from saved` : `Save ${title}`}
      size={22}
      {...button}
    />
  );
}
