import { AvatarImage } from '@/components/AvatarImage';
import { useProfile } from '@/core/session/useProfile';
import { camelCaseName } from '@/core/text';
import { palette } from '@/core/theme';
import { env } from '@/services/settings';

const letterSize = (size: number) => Math.round(size * 0.4);

/** Of the doctor who is signed in. */
export function OwnAvatar({ size = 40 }: { size?: number }) {
  const profile = useProfile();
  const picture = profile?.profile_picture_url;
  return (
    <AvatarImage
      size={size}
      fontSize={letterSize(size)}
      backgroundColor={palette.indicator}
      initials={camelCaseName(profile).initials}
      imageURL={picture ? `${env.imgpath}${picture}` : undefined}
    />
  );
}

interface Props {
  name: string | undefined;
  picture?: string;
  size?: number;
  color?: string;
}

/** The picture, else the first letter; for somebody without either a person is drawn. */
export function PersonAvatar({ name, picture, size = 40, color = palette.indicator }: Props) {
  return (
    <AvatarImage
      size={size}
      fontSize={letterSize(size)}
      backgroundColor={color}
      initials={name?.charAt(0) || (picture ? '' : undefined)}
      imageURL={picture}
    />
  );
}
