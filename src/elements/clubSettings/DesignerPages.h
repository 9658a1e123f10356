#pragma once

#include "look/panels/GUI_KQ_TabSheet.h"

#include <functional>

class GUIColorPicker;
class GUIInfoContainer;
class GUIWindow;

// The parts that all windows have in which a club designs its looks: tabs that reach down beside the window's button,
// each with a designer, and in a designer further tabs, with a list or a colour picker.

inline constexpr double DESIGNER_WINDOW_WIDTH = 650, DESIGNER_WINDOW_HEIGHT = 500;

// Makes the tabs of a window, with these captions. The window's button lies over their pages.
Ref<GUI_KQ_TabSheet> makeDesignerTabs(GUIWindow* window, const QStringList& captions);

// Makes the designer in the tab that is shown. prepare() sets what has to be set before the designer is built.
template <class Designer>
Ref<Designer> makeDesigner(const GUI_KQ_TabSheet* tabs, const std::function<void(Designer&)>& prepare = nullptr)
{
    constexpr double Above = 12;
    const auto designer = make<Designer>(tabs->getTabContent(tabs->nCurrentTabIndex()));
    if (prepare)
        prepare(*designer);
    designer->move(0, Above);
    designer->setSize(tabs->getContainerWidth(), tabs->getContainerHeight() - Above);
    return designer;
}

// Makes a light panel in that area of the page.
Ref<GUIInfoContainer> makeDesignerPage(KQSprite* page, const QRectF& area);
// Makes such a panel with a colour picker.
Ref<GUIColorPicker> makeColorPage(KQSprite* page, const QRectF& area);

// Adds the tabs "Colour 1" and "Colour 2".
void addColorTabs(GUITabSheet* tabs);
