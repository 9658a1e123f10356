#pragma once

#include "look/panels/GUI_KQ_TabSheet.h"

#include <functional>

class GUIColorPicker;
class GUIInfoContainer;
class GUIWindow;

// The parts of the windows in which the player designs his club's logo and shirts. Each tab of such a window holds a
// designer. A designer can have tabs of its own, with a list of designs or a colour picker.

inline constexpr double DESIGNER_WINDOW_WIDTH = 650, DESIGNER_WINDOW_HEIGHT = 500;

// Makes the tabs of a window. The captions are language keys. The pages reach down as far as the window's OK button,
// which lies over them.
Ref<GUI_KQ_TabSheet> makeDesignerTabs(GUIWindow* window, const QStringList& captions);

// Makes the designer of the tab that is shown. prepare() is called before the designer is built.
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

// Makes a light panel in this area of a page.
Ref<GUIInfoContainer> makeDesignerPage(KQSprite* page, const QRectF& area);
// Makes such a panel with a colour picker. Returns the picker.
Ref<GUIColorPicker> makeColorPage(KQSprite* page, const QRectF& area);

// Adds the tabs "Colour 1" and "Colour 2".
void addColorTabs(GUITabSheet* tabs);
