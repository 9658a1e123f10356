#pragma once

#include "elements/cardMask/GUICardMaskRegisterCard.h"

class Data_player;

// The base of tabs for cards that are played on a footballer of the club.
class GUIRegisterCardPlayer : public GUICardMaskRegisterCard {
public:
    using GUICardMaskRegisterCard::GUICardMaskRegisterCard;

    void setData(const Value& oData) override;

protected:
    Value getDataToApplyCard() const override;
    QString getCardCategory() const override;

    // Returns the footballer on whom the card is played, or nullptr.
    const Ref<Data_player>& dataPlayer() const { return _dataPlayer; }
    // After a card a footballer can't get another one of the same context for a while. Shows in the footer how long
    // that still lasts. Returns false if he can get one now. The contexts are constants of UtilsPlayerCard.
    bool showCooldown(const QString& sCooldownContext);

private:
    Ref<Data_player> _dataPlayer;
};
