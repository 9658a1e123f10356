#pragma once

#include "core/remoteservice/PendingRead.h"
#include "elements/cardMask/GUICardMaskRegisterCard.h"

class Data_match;
class GUITextHtml;

// The tab for action cards. They are played in a match, until some time after its kick-off. The tab says what the card
// does.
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
    // Whether a card can still be played in the match, also in the place of another one.
    bool isCardChangeable() const;
    void onMatch(const Ref<DataVect>& rows);
    // Called if the match can't be read. The deadline stays the one that is known.
    void onNoMatch() { GUICardMaskRegisterCard::onTimerComplete(); }
    // Shows what the card in the slot does.
    void updateEffectElements();
    // Returns the name of the team's effort as it is with the card.
    QString effortWith(const Data_card& card) const;

    Ref<Data_match> _dataMatch;
    PendingRead _matchCall;
    // What the card "urge_on" does: a panel with the team's effort.
    Ref<GUI_KQ_Content> _conEffortEffect;
    Ref<GUITextHtml> _txtEffortEffect;
    // What all other cards do.
    Ref<GUITextHtml> _txtStandardEffect;
};
