#pragma once

#include "core/ui/container/GUIContent.h"

class ElementMouseEvent;
class GUIContextContainer;
class GUIListButton;
class Shape;

class StyleGUIContextMenuContainer : public Object {
public:
    double nMenuWidth = 120;
    double nMenuLineHeight = 20;
    // The distance from one entry to the next.
    double nMenuLineSpace = 33;
    // Whether the panels sound when they open and close.
    bool bPlaySound = false;
};

// A menu of texts, each with a panel that opens beside it:
//
//     _menu = make<GUIContextMenuContainer>(getContainer());
//     _menu->setSize(500, 294);
//     _menu->addMenuItem(u"label_language"_s, classOf<GUILanguagePanel>());
//     _menu->addMenuItem(u"label_sound"_s, classOf<GUISoundPanel>());
//     _menu->select();
//
// A panel is made when it is opened for the first time. Its constructor gets the entry's button and the node into which
// it goes. It is kept after that, so its class must set bOpeningOnBuild and bDestroyOnClose to false.
// ElementEvent::CHANGE_EVENT, which bubbles, tells that the player has chosen another entry.
class GUIContextMenuContainer : public GUIContent {
public:
    using ClassContext = Class<GUIContextContainer(GUIElement*, KQSprite*)>;

    using GUIContent::GUIContent;

    // Adds an entry. With sWhyNot it can't be chosen, and a tap on it shows this text.
    void addMenuItem(const QString& sLabel, const ClassContext& contextClass, const QString& sWhyNot = {});
    // Selects an entry and opens its panel. Disabled entries are skipped: the next enabled one is selected. An index
    // beyond the last entry stands for the first. A panel that is open already stays open: call closeMenuContainer()
    // before.
    void select(int nIndex = 0);
    // Returns the index of the selected entry.
    int nActiveItemID() const { return _nActiveItemID; }
    // Closes the open panel.
    void closeMenuContainer();

    const Ref<StyleGUIContextMenuContainer>& styleGUIContextMenuContainer() const
    {
        return _styleGUIContextMenuContainer;
    }

protected:
    void build() override;

private:
    struct Item {
        Ref<GUIListButton> button;
        ClassContext contextClass;
        Ref<GUIContextContainer> context;
    };

    void mark(const Item& marked);
    void openContext(Item& item);
    void onItemTapped(const ElementMouseEvent& event);

    Ref<StyleGUIContextMenuContainer> _styleGUIContextMenuContainer = make<StyleGUIContextMenuContainer>();
    Ref<GUIContent> _contMenuButtons;
    Ref<GUIContent> _contContext;
    Ref<Shape> _shTriangle;
    std::vector<Item> _items;
    int _nActiveItemID = 0;
};
