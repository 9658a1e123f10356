#include "views/opponent/screens/opponentSocial/GUIContextTopmanagerClubSelector.h"

#include "core/events/ElementEvent.h"
#include "core/ui/Controller.h"
#include "game/records/DataClub.h"
#include "views/opponent/screens/opponentSocial/GUIClubPicker.h"

GUIContextTopmanagerClubSelector::GUIContextTopmanagerClubSelector(GUIElement* element,
                                                                   const QList<Ref<Data_account_club>>& clubs,
                                                                   const QList<bool>& aFree)
    : GUIContextContainer(element, nullptr, BuildLater),
      _clubs(clubs),
      _aFree(aFree)
{}

void GUIContextTopmanagerClubSelector::constructed()
{
    GUIContextContainer::constructed();
    setSize(290, 370);
}

void GUIContextTopmanagerClubSelector::init()
{
    GUIContextContainer::init();
    styleGUISimpleContextContainer()->sAlign = GUI_Enum_Alignment::BOTTOM;
    styleGUIContextContainer()->bDrawLightBG = true;
    styleGUIContextContainer()->bDrawSeperator = false;
}

void GUIContextTopmanagerClubSelector::build()
{
    constexpr double Edge = 12;
    GUIContextContainer::build();
    setLocaTitle(u"label_select_opponent_caps"_s);
    _picker = make<GUIClubPicker>(inlayContainer(), u"label_select_caps"_s);
    _picker->setSize(_width - 2 * INLAY_POS_X - 2 * Edge, getContainerHeight() - 2 * INLAY_POS_Y - 2 * Edge);
    _picker->move(Edge, Edge);
    _picker->setData(_clubs);
    for (qsizetype i = 0; i < _clubs.size(); ++i)
        if (!_aFree.value(i))
            _picker->lock(i);
    _picker->addEventListener(ElementEvent::ACTION_EVENT, {this, &GUIContextTopmanagerClubSelector::onChosen});
}

const Ref<Data_account_club>& GUIContextTopmanagerClubSelector::chosen() const { return _picker->chosen(); }

// Closes the bubble when the player taps something of the HUD, such as the card book, which would open below it. A tap
// on the screen leaves it open.
void GUIContextTopmanagerClubSelector::onPressElsewhere(Node* pressed)
{
    if (Controller::spHUD()->contains(pressed))
        abort();
}

void GUIContextTopmanagerClubSelector::onChosen() { dispatchEvent(ElementEvent(ElementEvent::ACTION_EVENT, this)); }
