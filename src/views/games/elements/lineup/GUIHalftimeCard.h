#pragma once

#include "core/ui/elements/GUIElement.h"
#include "views/games/elements/lineup/MatchSide.h"

class ComponentMessageEvent;
class GUICardPreviewSlot;
class GUIText;
class GUITextCounter;
class GameNotificationEventMatch;

// The card that a side plays at half-time. The player chooses his own here until the deadline. That of the other side
// is hidden until the server reveals it.
class GUIHalftimeCard : public GUIElement {
public:
    using GUIElement::GUIElement;

    void setData(const MatchSide& side);

protected:
    void build() override;

private:
    qint64 nCardOfSide() const;
    void showOwn();
    void showOther();
    void showPlayed(qint64 nCardId);
    void startCountdown();
    void onDeadline();
    void onCard();
    void onCardApplied(const ComponentMessageEvent& message);
    void onMatch(const GameNotificationEventMatch& event);
    void updateFromMatch();
    bool bCanBeChosen() const;

    MatchSide _side;
    Ref<GUICardPreviewSlot> _slot;
    Ref<GUIText> _txtStatus;
    Ref<GUITextCounter> _countdown;
};
