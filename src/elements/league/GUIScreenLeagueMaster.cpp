#include "elements/league/GUIScreenLeagueMaster.h"

#include "core/events/ElementEvent.h"
#include "core/manager/viewManager/ViewManager.h"
#include "core/ui/view/GUIView.h"
#include "elements/league/GUILeagueAllocation.h"
#include "elements/league/LeagueId.h"

void GUIScreenLeagueMaster::build()
{
    if (LeagueId::own().isSet())
        return buildLeague();
    _allocation = make<GUILeagueAllocation>(getContainer());
    _allocation->setSize(getContainerWidth(), getContainerHeight());
    _allocation->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUIScreenLeagueMaster::buildAnew});
}

void GUIScreenLeagueMaster::arrive(const Value& args)
{
    if (_allocation)
        _allocation->show();
    else
        openLeague(args);
}

void GUIScreenLeagueMaster::comeHome()
{
    if (aScreenArgs().size() == 0)
        return;
    forgetArguments();
    buildAnew();
}

// Also when the club has joined, for then there is a table to see.
void GUIScreenLeagueMaster::buildAnew() { ViewManager::getInstance()->currentView()->reloadScreen(); }
