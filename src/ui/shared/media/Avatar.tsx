import { useState } from 'react';
import { Image, View } from 'react-native';
import { CustomIcon } from '../icons/icons';

type Props = { image?: string | null; size: number; ring?: string; color?: string };

/** A user's photo, or a plain figure when there is none or it does not load. */
export function Avatar({ image, size, ring, color = '#A0A0A0' }: Props) {
  const [failed, setFailed] = useState<string>();
  const circle = { width: size, height: size, borderRadius: size / 2, overflow: 'hidden' } as const;
  return (
    <View style={[circle, ring ? { borderWidth: 1, borderColor: ring } : null]}>
      {image && image !== failed ? (
        <Image source={{ uri: image, cache: 'force-cache' }} style={circle} onError={() => setFailed(image)} />
      ) : (
        <CustomIcon name="morentouxiang" size={size} color={color} />
      )}
    </View>
  );
}
