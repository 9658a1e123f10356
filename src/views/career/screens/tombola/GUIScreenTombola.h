#pragma once

#include "look/panels/GUI_KQ_Screen.h"

class GUITabSheet;
class GUI_KQ_Container;
class ScratchCards;
class TombolaDrawings;

// The fair: scratch cards with what they can bring, and a prize draw with its last winners.
class GUIScreenTombola : public GUI_KQ_Screen {
public:
    using GUI_KQ_Screen::GUI_KQ_Screen;

protected:
    void arrive(const Value& args) override;
    void build() override;

private:
    enum Tab { SCRATCH_CARDS, TOMBOLA };

    void onTab();
    void buildScratchCards();
    void buildTombola();
    template <class Page, class Model>
    Ref<Page> makePage(Tab tab, const Ref<Model>& model);
    // Makes a panel beside the tab sheet.
    template <class Panel, class... Models>
    Ref<Panel> makeRight(const Ref<Models>&... models);

    // The panel with the tab sheet.
    Ref<GUI_KQ_Container> _main;
    Ref<GUITabSheet> _tabs;
    // What the tabs show. Each is made when the player first opens its tab.
    Ref<ScratchCards> _scratchCards;
    Ref<TombolaDrawings> _drawings;
    // Whether a tab has asked for its data since the player came to the screen.
    std::array<bool, 2> _isRead{};
    // The panels beside the tab sheet, by their tabs.
    std::array<Ref<GUIElement>, 2> _right;
};
