#include "views/team/screens/transfers/GUITransferTransferPlayerProfile.h"

#include "elements/player/slides/GUIPlayerHistoryCareer.h"
#include "elements/player/slides/GUIPlayerHistoryPerformance.h"
#include "elements/player/slides/GUIPlayerStatusCondition.h"
#include "elements/player/slides/GUIPlayerStatusSkills.h"
#include "views/team/screens/transfers/GUITransferPlayerBid.h"
#include "views/team/screens/transfers/TransferMarket.h"

// The footballers on the market are not the player's own, so there is nothing to decide about them here.
GUITransferTransferPlayerProfile::GUITransferTransferPlayerProfile(Sprite* spParent, const Ref<TransferMarket>& market)
    : GUIPlayerProfile(spParent, !CanDecide),
      _market(market)
{}

QList<GUIPlayerProfile::Tab> GUITransferTransferPlayerProfile::tabs() const
{
    const auto bid = [this](KQSprite* spParent) { return make<GUITransferPlayerBid>(spParent, _market); };
    const auto bidders = [this](KQSprite* spParent) { return make<GUITransferPlayerBidder>(spParent, _market); };
    return {{u"label_bid_caps", {bid}},
            {u"label_bids_caps", {bidders}},
            {u"label_condition_caps", {classOf<GUIPlayerStatusCondition>(), classOf<GUIPlayerStatusSkills>()}},
            {u"label_history_caps", {classOf<GUIPlayerHistoryPerformance>(), classOf<GUIPlayerHistoryCareer>()}}};
}
