#pragma once

#include "core/remoteservice/PendingRead.h"
#include "elements/cardMask/GUICardMaskRegisterCard.h"

class Data_match;
class GUITextHtml;

// The tab that plays an action card on a match, until some time after its kick-off, and says what the card does.
class GUIRegisterCardActionCard : public GUICardMaskRegisterCard {
public:
    using GUICardMaskRegisterCard::GUICardMaskRegisterCard;

    void setData(const Value& oData) override;

protected:
    void build() override;
    void addItemPolicy() override;
    Value getDefaultCardIdentifier() const override;
    QString getCardCategory() const override;
    Value getDataToApplyCard() const override;
    void updateFooter() override;
    void onCardChanged() override;
    void onCardAppliedOnServer(const Value& oPlay) override;
    void onTimerComplete() override;

private:
    // Whether a card can still be played on the match, or be exchanged.
    bool isCardChangeable() const;
    void onMatch(const Ref<DataVect>& rows);
    void onNoMatch() { GUICardMaskRegisterCard::onTimerComplete(); }
    void updateEffectElements();
    QString effortChange(const Data_card& card) const;

    Ref<Data_match> _dataMatch;
    PendingRead _matchCall;
    Ref<GUI_KQ_Content> _conEffortEffect;
    Ref<GUITextHtml> _txtEffortEffect;
    Ref<GUITextHtml> _txtStandardEffect;
};
