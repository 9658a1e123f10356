#pragma once

#include "look/panels/GUI_KQ_Container.h"

class GUITabSheet;
class LiveTickerController;

// Stands beside the commentary: line-ups, live table and booked matches.
class GUILivetickerInfoContainer : public GUI_KQ_Container {
public:
    GUILivetickerInfoContainer(Sprite* spParent, const Ref<LiveTickerController>& ticker);

    const Ref<GUITabSheet>& tabSheet() const { return _tabSheet; }

protected:
    void build() override;

private:
    // Makes a page; the room for it begins a little below the tabs.
    template <class Tab>
    void buildTab(KQSprite* page);

    const Ref<LiveTickerController> _ticker;
    Ref<GUITabSheet> _tabSheet;
};
