#pragma once

#include "views/club/screens/merchandising/GUIDragTargetSlotMdse.h"
#include "views/club/screens/merchandising/GUIMdseTab.h"

class Data;
class DragManagerEvent;
class ElementEvent;
class GUIDragManager;
class GUIDragTargetSlot;
class GUIDragTargetSlotMdse;
class GUIInfoContainer;
class GUIMdseProductSelector;
class GUIMdseRackSlot;
class GUIMdseShopContextPanel;
class GUIText;

// The racks of the fan shop. The player drags products from the strip below to a rack, from rack to rack, and back to
// the strip. He can also tap a product and then a free rack.
class GUIMdseShopTab : public GUIMdseTab {
public:
    GUIMdseShopTab(Sprite* spParent, const Ref<GUIMdseProductSelector>& strip) : GUIMdseTab(spParent), _strip(strip) {}

    void refresh() override;
    // Switches dragging on and off. The strip is there on all pages, but only this one takes products from it.
    void enableDragging(bool bEnable);

protected:
    void build() override;
    void onDestroy() override;

private:
    GUIDragTargetSlot* homeOf(const Data& product) const;
    void buildRacks();
    void showRacks();
    void onSlotTapped(const ElementEvent& event);
    void onStartDrag();
    void onSlotFound(const DragManagerEvent& event);
    void onStopDrag();

    const Ref<GUIMdseProductSelector> _strip;
    // Tells about the chosen product, and knows which rack the player looks at.
    Ref<GUIMdseShopContextPanel> _contextPanel;
    Ref<GUIInfoContainer> _rackPanel;
    Ref<GUIText> _txtNoShop;
    std::vector<Ref<GUIMdseRackSlot>> _racks;
    Ref<GUIDragManager> _dragging;
    // The dragged product, the rack from which it comes, and the rack to which it goes; STORE for the strip.
    qint64 _nDragged = 0;
    int _nFrom = GUIDragTargetSlotMdse::STORE;
    int _nTo = GUIDragTargetSlotMdse::STORE;
};
