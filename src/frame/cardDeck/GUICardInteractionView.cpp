#include "frame/cardDeck/GUICardInteractionView.h"

#include "core/events/ElementEvent.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "elements/cardMask/CardPreconditions.h"
#include "elements/cardMask/GUICardMaskManager.h"
#include "game/gateway/CardGateway.h"
#include "game/records/DataCard.h"
#include "game/rules/UtilsCard.h"
#include "look/controls/GUIOrderButton.h"
#include "look/controls/MakeButton.h"
#include "look/controls/card/GUICard.h"

void GUICardInteractionView::build()
{
    constexpr double CardY = 24, ButtonWidth = 140, ButtonHeight = 32;
    GUICardDetailView::build();
    guiCard()->move(guiCard()->x(), CardY);
    const double nCardEnd = CardY + guiCard()->height();
    _btnPlay = makeButton<GUIOrderButton<>>(
        inlayContainer(),
        {(inlayWidth() - ButtonWidth) / 2, (nCardEnd + inlayHeight() - ButtonHeight) / 2, ButtonWidth, ButtonHeight},
        {}, {this, &GUICardInteractionView::onPlay});
}

// Whether the card is played in a mask. All are but those of the context "card_preview", which are redeemed at once.
bool GUICardInteractionView::bHasMask() const { return dataCard()->context != u"card_preview"; }

void GUICardInteractionView::openWithCard(const Ref<Data_card>& card)
{
    GUICardDetailView::openWithCard(card);
    _btnPlay->setLocaLabel(bHasMask() ? u"label_playcard_caps"_s : u"label_redeem_caps"_s);
    const QString sReason = CardPreconditions::whyNotPlayable(*card);
    enableIf(_btnPlay, sReason.isNull() && UtilsCard::getPlayableAmount(*card) > 0, sReason);
}

void GUICardInteractionView::onPlay()
{
    // The bubble is held: whoever hears that it closes may let go of it.
    const Ref<GUICardInteractionView> held = this;
    if (bHasMask()) {
        const Ref<Data_card> card = dataCard();
        closeAtOnce();
        dispatchEvent(ElementEvent(ElementEvent::UPDATE_EVENT, this));
        return GUICardMaskManager::getInstance()->triggerMaskByCard(card);
    }
    _btnPlay->disableLoading();
    _redeemCard.start(CardGateway::redeem(dataCard()->card_id), {this, &GUICardInteractionView::onAnswered},
                      {this, &GUICardInteractionView::onAnswered}, u"SetCard"_s);
}

void GUICardInteractionView::onAnswered()
{
    // The bubble is held: whoever hears that it closes may let go of it.
    const Ref<GUICardInteractionView> held = this;
    close();
    dispatchEvent(ElementEvent(ElementEvent::UPDATE_EVENT, this));
}
