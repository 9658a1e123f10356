#include "elements/contextContainer/GUIContextClub.h"

#include "game/rules/Navigation.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/controls/MakeButton.h"

namespace {

constexpr double ButtonWidth = 130, WidthForName = 190, Edge = 12;

} // namespace

// The bubble is built by setSize() in constructed(), where it is known whether it needs room for a name.
GUIContextClub::GUIContextClub(GUIElement* element, KQSprite* layer, const Value& club)
    : GUIContextContainer(element, layer, BuildLater),
      _club(club)
{}

void GUIContextClub::constructed()
{
    GUIContextContainer::constructed();
    StyleGUIContextContainer& style = *styleGUIContextContainer();
    style.bTitleBar = _club.has(u"sClubName"_s);
    setSize((style.bTitleBar ? WidthForName : ButtonWidth) + 2 * Edge,
            StyleGUI_KQ_Button::BUTTON_HEIGHT_THICK + 2 * Edge + (style.bTitleBar ? style.nHeightTitleBar : 0));
}

void GUIContextClub::build()
{
    GUIContextContainer::build();
    const bool bNamed = styleGUIContextContainer()->bTitleBar;
    if (bNamed)
        setTitle(_club[u"sClubName"_s].toText());
    makeButton(
        getContainer(),
        {(_width - ButtonWidth) / 2, Edge + (bNamed ? styleGUIContextContainer()->nHeightTitleBar : 0), ButtonWidth},
        u"label_profile_caps"_s, {this, &GUIContextClub::onVisit});
}

void GUIContextClub::onVisit() { Navigation::current().goToOpponent(_club); }
