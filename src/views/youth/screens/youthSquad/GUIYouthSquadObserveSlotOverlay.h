#pragma once

#include "core/ui/elements/GUIElement.h"

// Covers a slot in which the club can't observe a young footballer yet, and says what it needs for that.
class GUIYouthSquadObserveSlotOverlay : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Says that the slot needs a premium membership. Without bHasOthers the club has no other slot, and needs a
    // building first.
    void askForPremium(bool bHasOthers);
    // Says that the slot needs the youth building of a level.
    void askForBuilding(int nLevel);

protected:
    void build() override;

private:
    void say(const QString& sLocaId, const Value& oReplace = {});
    void addButton(const QString& sLocaId, void (GUIYouthSquadObserveSlotOverlay::*onClick)());
    void onShop();
    void onBuilding();
};
