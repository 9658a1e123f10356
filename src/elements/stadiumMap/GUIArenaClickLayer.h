#pragma once

#include "core/ui/elements/GUIElement.h"
#include "elements/stadium/ArenaParts.h"

class ElementMouseEvent;
class GUIClickLayer;

// Lies over the arena and tells, by ElementMouseEvent::CLICK_EVENT, which of the ArenaParts was tapped. Taps beside the
// parts go through it.
class GUIArenaClickLayer : public GUIElement {
public:
    using GUIElement::GUIElement;

    // The part that was tapped last; -1 before the first tap.
    int nCurrentSelectedPart() const { return _nCurrentSelectedPart; }
    // Selects a part as a tap does, but without an event.
    void selectArenaPart(int nPart);

    void disableClickLayer();
    void enableClickLayer();

protected:
    void build() override;

private:
    void onClick(const ElementMouseEvent& event);

    std::array<Ref<GUIClickLayer>, ArenaParts::NAMES.size()> _parts;
    int _nCurrentSelectedPart = -1;
};
