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

    Ref<GUI_KQ_Container> _main;
    Ref<GUITabSheet> _tabs;
    // What the tabs show, each made when the player first opens its tab; so are the panels on the right.
    Ref<ScratchCards> _scratchCards;
    Ref<TombolaDrawings> _drawings;
    std::array<Ref<GUIElement>, 2> _right;
};
