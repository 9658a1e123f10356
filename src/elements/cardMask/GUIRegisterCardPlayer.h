#pragma once

#include "elements/cardMask/GUICardMaskRegisterCard.h"

class Data_player;

// A tab that plays a card on one of the own footballers.
class GUIRegisterCardPlayer : public GUICardMaskRegisterCard {
public:
    using GUICardMaskRegisterCard::GUICardMaskRegisterCard;

    void setData(const Value& oData) override;

protected:
    Value getDataToApplyCard() const override;
    QString getCardCategory() const override;

    // Returns the footballer on whom the card is played; nullptr while there is none.
    const Ref<Data_player>& dataPlayer() const { return _dataPlayer; }
    // Shows how long the footballer still rests from cards of that context. Returns false if he doesn't.
    bool showCooldown(const QString& sCooldownContext);

private:
    Ref<Data_player> _dataPlayer;
};
