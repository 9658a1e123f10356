#include "views/team/screens/transfers/GUITransferProfiles.h"

#include "elements/player/slides/GUIPlayerHistoryCareer.h"
#include "elements/player/slides/GUIPlayerHistoryPerformance.h"
#include "elements/player/slides/GUIPlayerStatusCondition.h"
#include "elements/player/slides/GUIPlayerStatusSkills.h"
#include "views/team/screens/transfers/GUITransferPlayerBid.h"

QList<GUIPlayerProfile::Tab> GUITransferTransferPlayerProfile::tabs() const
{
    return {{u"label_bid_caps", {classOf<GUITransferPlayerBid>()}},
            {u"label_bids_caps", {classOf<GUITransferPlayerBidder>()}},
            {u"label_condition_caps", {classOf<GUIPlayerStatusCondition>(), classOf<GUIPlayerStatusSkills>()}},
            {u"label_history_caps", {classOf<GUIPlayerHistoryPerformance>(), classOf<GUIPlayerHistoryCareer>()}}};
}
