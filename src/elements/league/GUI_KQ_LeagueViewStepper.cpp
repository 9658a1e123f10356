#include "elements/league/GUI_KQ_LeagueViewStepper.h"

#include "core/events/ElementEvent.h"
#include "core/ui/text/GUITextInputBase.h"
#include "core/util/Places.h"
#include "look/controls/GUILeagueSelectorElement.h"
#include "look/panels/GUIDarkContent.h"

void GUI_KQ_LeagueViewStepper::build()
{
    constexpr double FromEnds = 0;
    GUI_KQ_Stepper::build();
    moveArrowsOnButtons(FromEnds);
    _view = make<GUILeagueSelectorElement>(_contLightBackground->getContainer());
    _view->setSize(_contLightBackground->width(), _contLightBackground->height());
    _view->txtInput()->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUI_KQ_LeagueViewStepper::takeInput});
}

void GUI_KQ_LeagueViewStepper::showValue() { _view->setLeagueText(sLocaKey, quint32(number())); }

void GUI_KQ_LeagueViewStepper::count(int nCount)
{
    constexpr int MostLeagues = 10'000;
    nCount = placesFor(nCount, MostLeagues);
    if (getNumOfItems() == nCount || nCount <= 0)
        return;
    const int nLast = getNumOfItems() - 1;
    const bool bIsLastInPlaceOfWanted = getSelectedIndex() == nLast && _nWanted > nLast;
    if (!bIsLastInPlaceOfWanted)
        _nWanted = getSelectedIndex();
    deleteAllItems();
    for (int i = 0; i < nCount; ++i)
        // Shows nothing yet: selectItemAt() below shows the chosen number.
        addItem(make<ItemData>(i + 1), !UpdateNow);
    selectItemAt(std::clamp(_nWanted, 0, nCount - 1));
}

void GUI_KQ_LeagueViewStepper::number(int nNumber)
{
    if (nNumber < 1 || nNumber > getNumOfItems())
        return;
    _nWanted = nNumber - 1;
    selectItemAt(_nWanted);
}

void GUI_KQ_LeagueViewStepper::takeInput()
{
    // The dark background is there only while the player types.
    const bool bIsTyping = _view->contDarkBack()->bIsVisible();
    // Ends the typing. From then on nLeague() is the number that was typed.
    if (bIsTyping)
        _view->resetInputText();
    if (int(_view->nLeague()) == number() || getNumOfItems() == 0)
        return;
    selectItemAt(std::clamp(int(_view->nLeague()), 1, getNumOfItems()) - 1);
    // If the selected number stays the same, the text still shows what was typed.
    showValue();
}
