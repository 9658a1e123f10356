#pragma once

#include "core/ui/elements/GUIElement.h"
#include "views/games/elements/lineup/MatchSide.h"

class ComponentMessageEvent;
class GUICardPreviewSlot;
class GUIText;
class GUITextCounter;
class GameNotificationEventMatch;

// The card that a side plays at half-time. The player chooses his own here for as long as he may; that of the other
// side is seen only when the server tells it.
class GUIHalftimeCard : public GUIElement {
public:
    using GUIElement::GUIElement;

    void setData(const MatchSide& side);

protected:
    void build() override;

private:
    qint64 nCardId() const;
    void showOwn();
    void showOther();
    void showPlayed(qint64 nCardId);
    void startCountdown();
    void onCountdown();
    void onCard();
    void onCardApplied(const ComponentMessageEvent& message);
    void onMatch(const GameNotificationEventMatch& event);
    void takeFromMatch();
    bool canBeSet() const;

    MatchSide _side;
    Ref<GUICardPreviewSlot> _slot;
    Ref<GUIText> _txtStatus;
    Ref<GUITextCounter> _countdown;
};
