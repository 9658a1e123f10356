#pragma once

#include "look/panels/GUISimpleWindow.h"

class GUIArena;
class GUIInfoContainer;
class GUIStadiumDetailsPrice;
class GUI_KQ_TabSheet;

// The player's arena, and beside it three tabs: its figures, the ticket prices and its name.
class GUIStadiumDetails : public GUISimpleWindow {
public:
    using GUISimpleWindow::GUISimpleWindow;

protected:
    void build() override;

private:
    void buildArena();
    void buildTabs();
    template <class Page>
    Ref<Page> buildPage(KQSprite* parent) const;
    void buildInfos(KQSprite* parent);
    void buildPrices(KQSprite* parent);
    void buildName(KQSprite* parent);
    void showName();
    // Makes the arena small and puts it into the middle of its panel. Called whenever all its parts are there, since
    // its height depends on them.
    void placeArena();
    void onOk();

    // The panel with the arena, under the stadium's name.
    Ref<GUIInfoContainer> _panel;
    Ref<GUIArena> _arena;
    Ref<GUI_KQ_TabSheet> _tabSheet;
    // The page with the prices; nullptr until its tab has been opened.
    Ref<GUIStadiumDetailsPrice> _prices;
};
