#pragma once

#include "elements/cardMask/GUICardMaskRegisterCard.h"

class Data_player;

// A tab that plays a card on one of the own players.
class GUIRegisterCardPlayer : public GUICardMaskRegisterCard {
public:
    using GUICardMaskRegisterCard::GUICardMaskRegisterCard;

    void setData(const Value& oData) override;

protected:
    Value getDataToApplyCard() const override;
    QString getCardCategory() const override;

    // None while there is nobody to play on.
    const Ref<Data_player>& dataPlayer() const { return _dataPlayer; }
    // While he rests from cards of that context. True if he does.
    bool showCooldown(const QString& sCooldownContext);

private:
    Ref<Data_player> _dataPlayer;
};
