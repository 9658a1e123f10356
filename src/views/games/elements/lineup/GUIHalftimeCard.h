#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIHalftimeSlot;
class GUIText;
class GUITextCounter;
struct MatchSide;

// The card that a side plays at half-time, below its line-up. In the live ticker a text beside it tells how long the
// player can still choose his card, that a card is played, or whether the other side has set one that is secret.
class GUIHalftimeCard : public GUIElement {
public:
    using GUIElement::GUIElement;

    void setData(const MatchSide& side, bool bIsLiveTicker);

protected:
    void build() override;

private:
    void showStatus();
    void onDeadline();

    bool _bIsLiveTicker = false;
    Ref<GUIHalftimeSlot> _slot;
    Ref<GUIText> _txtStatus;
    Ref<GUITextCounter> _countdown;
};
