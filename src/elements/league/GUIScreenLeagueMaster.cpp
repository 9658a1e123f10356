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
    _allocation->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUIScreenLeagueMaster::onJoined});
}

void GUIScreenLeagueMaster::arrive(const Value& args)
{
    if (_allocation)
        _allocation->show();
    else
        openLeague(args);
}

// Now there is a table to see.
void GUIScreenLeagueMaster::onJoined() { ViewManager::getInstance()->currentView()->reloadScreen(); }
