#include "views/games/screens/schedule/GUIContextMatchOpponent.h"

#include "controls/GUI_KQ_Button.h"
#include "core/events/ElementMouseEvent.h"
#include "utils/Navigation.h"

namespace {

constexpr double ButtonWidth = 130, Edge = 12;

} // namespace

GUIContextMatchOpponent::GUIContextMatchOpponent(GUIElement* element, KQSprite* layer, const Value& club)
    : GUIContextContainer(element, layer, false),
      _club(club)
{}

void GUIContextMatchOpponent::constructed()
{
    GUIContextContainer::constructed();
    styleGUIContextContainer()->bTitleBar = false;
    setSize(ButtonWidth + 2 * Edge, StyleGUI_KQ_Button::BUTTON_HEIGHT_THICK + 2 * Edge);
}

void GUIContextMatchOpponent::build()
{
    GUIContextContainer::build();
    const auto button = make<GUI_KQ_Button>(getContainer());
    button->setSize(ButtonWidth, StyleGUI_KQ_Button::BUTTON_HEIGHT_THICK);
    button->move(Edge, Edge);
    button->setLocaLabel(u"label_profile_caps"_s);
    button->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIContextMatchOpponent::onVisit});
}

void GUIContextMatchOpponent::onVisit() { Navigation::current().goToOpponent(_club); }
