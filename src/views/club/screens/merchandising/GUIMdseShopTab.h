#pragma once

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

// The racks of the fan shop. The player drags products there from the strip below, from rack to rack, and off the
// racks; or he taps a product and then a free rack.
class GUIMdseShopTab : public GUIMdseTab {
public:
    GUIMdseShopTab(Sprite* spParent, const Ref<GUIMdseProductSelector>& strip) : GUIMdseTab(spParent), _strip(strip) {}

    void refresh() override;
    // Lets products be dragged from the strip. It is there on all pages, but only the shop takes them.
    void enableDragging(bool bEnable);

protected:
    void build() override;
    void onDestroy() override;

private:
    void buildRacks();
    void arrange();
    void onTap(const ElementEvent& event);
    void onStartDrag();
    void onSlotFound(const DragManagerEvent& event);
    void onStopDrag();

    const Ref<GUIMdseProductSelector> _strip;
    Ref<GUIMdseShopContextPanel> _contextPanel;
    Ref<GUIInfoContainer> _rackPanel;
    Ref<GUIText> _txtNoShop;
    std::vector<Ref<GUIMdseRackSlot>> _racks;
    Ref<GUIDragManager> _dragging;
    // The dragged product, and from where to where it goes.
    qint64 _nDragged = 0;
    int _nFrom = -1;
    int _nTo = -1;
};
