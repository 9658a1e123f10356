#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIClickLayer;

// An element of a GUIInteractiveScrollList. Derive from it: set the size in init(), make the parts in buildContent(),
// and show in select() whether it is selected.
class GUIInteractiveScrollItem : public GUIElement {
public:
    using GUIElement::GUIElement;

    virtual void enable();
    virtual void disable();
    bool bIsEnabled() const { return _bIsEnabled; }

    // Selects or unselects the item. With bDispatchChange a change sends ElementMouseEvent::CLICK_EVENT.
    virtual void select(bool bSelect, bool bDispatchChange);
    bool bIsSelected() const { return _bIsSelected; }

protected:
    void build() final;
    virtual void buildContent();

private:
    void onTap() { select(true, true); }

    // The area that takes the taps; nullptr until the item is built.
    Ref<GUIClickLayer> _clickLayer;
    bool _bIsSelected = false;
    bool _bIsEnabled = false;
};
