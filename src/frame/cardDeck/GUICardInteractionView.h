#pragma once

#include "core/remoteservice/PendingWrite.h"
#include "frame/cardDeck/GUICardDetailView.h"

class GUI_KQ_Button;

// A card of the club, with the button that plays it: into its card mask, or at once for one that only has to be
// redeemed.
class GUICardInteractionView : public GUICardDetailView {
public:
    using GUICardDetailView::GUICardDetailView;

    void openWithCard(const Ref<Data_card>& card) override;

protected:
    void build() override;

private:
    bool bIsRedeemed() const;
    void onPlay();
    void onRedeemed();
    void onRefused();

    Ref<GUI_KQ_Button> _btnPlay;
    PendingWrite _redeemCard;
};
