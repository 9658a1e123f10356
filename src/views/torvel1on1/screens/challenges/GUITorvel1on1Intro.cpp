#include "views/torvel1on1/screens/challenges/GUITorvel1on1Intro.h"

#include "core/storage/Settings.h"
#include "core/ui/controls/GUIImage.h"
#include "views/torvel1on1/screens/challenges/GUITorvel1on1GameType.h"

void GUITorvel1on1Intro::init()
{
    GUISimpleWindow::init();
    styleGUISimpleWindow()->bCloseButton = false;
    styleGUISimpleWindow()->bDrawInnerContainer = false;
}

void GUITorvel1on1Intro::build()
{
    constexpr double Arrow = 100, ArrowY = 90;
    GUISimpleWindow::build();
    setLocaTitle(u"label_1on1_selection_caps"_s);
    for (const auto& [game, x] :
         {std::pair(Torvel1on1State::Adhoc, GAME_X), std::pair(Torvel1on1State::Cup, _width - GAME_WIDTH - GAME_X)}) {
        const auto panel = make<GUITorvel1on1GameType>(getContent(), game);
        panel->setSize(GAME_WIDTH, _height - 2 * GAME_Y);
        panel->move(x, GAME_Y);
    }
    const auto arrow = make<GUIImage>(getContent());
    arrow->setSize(Arrow, Arrow);
    arrow->move((_width - Arrow) / 2, ArrowY);
    arrow->loadImage(u"images/torvel1on1_arrow.swf"_s);
    if (Settings::FILTER_ON())
        arrow->filters(
            {DropShadowFilter{.distance = 3, .angle = 90, .color = 0, .alpha = 0.4, .blurX = 10, .blurY = 10}});
}
