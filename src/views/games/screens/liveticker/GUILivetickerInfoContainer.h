#pragma once

#include "look/panels/GUI_KQ_Container.h"

class GUITabSheet;
class LiveTickerController;

// The right half of the live ticker: tabs with the line-ups, the live table and the booked matches.
class GUILivetickerInfoContainer : public GUI_KQ_Container {
public:
    GUILivetickerInfoContainer(Sprite* spParent, const Ref<LiveTickerController>& ticker);

    const Ref<GUITabSheet>& tabSheet() const { return _tabSheet; }

protected:
    void build() override;

private:
    // Builds the page of a tab that is shown for the first time.
    template <class Tab>
    void buildTab(KQSprite* page);

    const Ref<LiveTickerController> _ticker;
    Ref<GUITabSheet> _tabSheet;
};
