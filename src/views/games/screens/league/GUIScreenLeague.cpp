#include "views/games/screens/league/GUIScreenLeague.h"

#include "core/events/ElementEvent.h"
#include "core/manager/viewManager/ViewManager.h"
#include "core/ui/view/GUIView.h"
#include "elements/league/GUILeagueAllocation.h"
#include "elements/league/LeagueId.h"
#include "game/records/DataClub.h"
#include "game/stores/DataStorage.h"
#include "elements/registration/GUIWindowQuestManagerClubName.h"
#include "views/games/screens/league/GUILeagueDetails.h"

void GUIScreenLeague::build()
{
    if (LeagueId::own().isSet()) {
        _leagueDetails = make<GUILeagueDetails>(getContainer());
        _leagueDetails->setSize(getContainerWidth(), getContainerHeight());
    } else {
        _leagueAllocation = make<GUILeagueAllocation>(getContainer());
        _leagueAllocation->setSize(getContainerWidth(), getContainerHeight());
        _leagueAllocation->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUIScreenLeague::onJoined});
    }
    // In a league the others must know whom they play.
    if (!DataStorage::dataAccount()->v_allocation_ready)
        make<GUIWindowQuestManagerClubName>();
}

void GUIScreenLeague::arrive(const Value& args)
{
    if (_leagueDetails)
        _leagueDetails->arrive(args);
    else
        _leagueAllocation->show();
}

// Now there is a table to see.
void GUIScreenLeague::onJoined() { ViewManager::getInstance()->currentView()->reloadScreen(); }
