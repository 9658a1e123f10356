#include "look/panels/GUI_KQ_View.h"

#include "core/ui/text/GUIText.h"
#include "core/util/UtilsColor.h"
#include "look/panels/GUI_KQ_Screen.h"

constexpr double MarginX = 6, MarginY = 10;

void GUI_KQ_View::init()
{
    constexpr double TitleHeight = 19;
    GUIView::init();
    styleGUIContainer()->nHeightTitleBar = TitleHeight;
    // The title is dark, since it stands on the light sky.
    styleGUIContainer()->styleGUITextTitle->nColor = UtilsColor::COLOR_TEXT_DARKGREY_BOLD;
}

void GUI_KQ_View::constructed()
{
    // The title's distance from the left edge, clear of the floodlight behind the view.
    constexpr double TitleX = 36;
    GUIView::constructed();
    if (txtTitle())
        txtTitle()->move(TitleX, Unset);
}

GUI_KQ_Screen* GUI_KQ_View::getCurrentKQScreen() const { return as<GUI_KQ_Screen>(getCurrentScreen()); }

void GUI_KQ_View::applyDefaultScreenPosition(GUIScreen* screen) { screen->move(MarginX, MarginY); }

void GUI_KQ_View::applyDefaultScreenSize(GUIScreen* screen)
{
    screen->setSize(_width - 2 * MarginX, getContainerHeight() - 2 * MarginY);
}
