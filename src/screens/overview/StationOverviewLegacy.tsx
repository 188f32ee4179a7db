/*
 * Puts the light cards and the notice bar together as the owner's page, and wraps them with
 * ownerOverview, which takes the frame's settings as well. The list of shares is built here and
 * handed to the cards as an element, so they need not know how it is made.
 */
import { NoticeBar } from '../alarms-messages/shared/NoticeBar';
import { StationShareList } from '../station/shared/StationShareList';
import { hasOwnLook, LightOverview, lightFrame } from './LightOverview';
import { type OverviewProps, ownerOverview } from './ownerOverview';

/**
 * One colour for the title and the notice bar, so that the two stay alike.
 */
const HEADER_COLOR = hasOwnLook ? '#0F0F10' : '#ffffff';

const OwnersCards = (props: OverviewProps) => (
  <>
    <LightOverview
      {...props}
      shares={
        <StationShareList
          stationId={props.ownerSelectStation.id}
          name={props.ownerSelectStation.name}
          isShare={props.isShare}
          isLoading={props.refreshLoading}
        />
      }
    />
    <NoticeBar color={HEADER_COLOR} />
  </>
);

/** The light look of the owner's overview. */
export const StationOverviewLegacy = ownerOverview(OwnersCards, { ...lightFrame, title: { color: HEADER_COLOR } });
