#pragma once

#include "elements/cardMask/GUICardMaskRegisterCard.h"

class Data_player;

// The base of tabs for cards that are played on a footballer of the club.
class GUIRegisterCardPlayer : public GUICardMaskRegisterCard {
public:
    using GUICardMaskRegisterCard::GUICardMaskRegisterCard;

    void setData(const Value& oData) override;
    void leave() override;

protected:
    void onCardAppliedOnServer(const Value& oPlay) override;
    Value getDataToApplyCard() const override;
    QString getCardCategory() const override;

    // Returns the footballer on whom the card is played, or nullptr.
    const Ref<Data_player>& dataPlayer() const { return _dataPlayer; }
    // After a card a footballer can't get another one of the same context for a while. Shows in the footer how long
    // that still lasts. Returns false if he can get one now. The contexts are constants of UtilsPlayerCard.
    bool showCooldown(const QString& sCooldownContext);
    // Whether a card has just been played here. Tabs whose cards act at once show it until there are further news of
    // the footballer: those that come with the server's answer don't end this.
    bool bShowsPlayed() const { return _bShowsPlayed; }
    // Leaves only the second of two boxes, in the middle. If the footballer was on view already, the player sees the
    // first one fade out and then the other one move.
    void leaveOnly(GUIElement* boxBefore, GUIElement* boxAfter);
    // Shows both boxes, the second one at x.
    static void showBoth(GUIElement* boxBefore, GUIElement* boxAfter, double x);

private:
    void endAnswer() { _bIsAnswerComing = false; }

    Ref<Data_player> _dataPlayer;
    // Whether the last setData() has brought news of the footballer, and not another one.
    bool _bIsNewsOfSame = false;
    bool _bShowsPlayed = false;
    bool _bIsAnswerComing = false;
};
