#pragma once

#include "core/remoteservice/PendingWrite.h"
#include "frame/cardDeck/GUICardDetailView.h"

class GUI_KQ_Button;

// A bubble with a card of the club, and the button that plays it. The button opens the card's mask, or redeems a
// card that needs no mask. ElementEvent::UPDATE_EVENT tells that the bubble has closed for that.
class GUICardInteractionView : public GUICardDetailView {
public:
    using GUICardDetailView::GUICardDetailView;

    void openWithCard(const Ref<Data_card>& card) override;

protected:
    void build() override;

private:
    bool bHasMask() const;
    void onPlay();
    void onAnswered();

    Ref<GUI_KQ_Button> _btnPlay;
    PendingWrite _redeemCard;
};
