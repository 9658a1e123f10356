#include "elements/league/GUIScreenLeagueMaster.h"

#include "core/events/ElementEvent.h"
#include "elements/league/GUILeagueAllocation.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"

void GUIScreenLeagueMaster::build()
{
    if (LeagueId::own().isSet()) {
        NotificationSystem::getInstance()->addEventListener(GameNotificationEventLeague::TYPE,
                                                            {this, &GUIScreenLeagueMaster::onLeague});
        return buildLeague();
    }
    _allocation = make<GUILeagueAllocation>(getContainer());
    _allocation->setSize(getContainerWidth(), getContainerHeight());
    _allocation->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUIScreenLeagueMaster::buildAnew});
}

void GUIScreenLeagueMaster::arrive(const Value& args)
{
    if (_allocation)
        return _allocation->show();
    const bool bIsNew = bIsInNewLeague();
    openLeague(bIsNew && args.size() == 0 ? _own.arguments() : args);
}

bool GUIScreenLeagueMaster::bIsInNewLeague()
{
    const LeagueId before = std::exchange(_own, LeagueId::own());
    const bool bShowsOwn = aScreenArgs().size() != 4 || LeagueId::fromArguments(aScreenArgs()) == before;
    return before.isSet() && before != _own && bShowsOwn;
}

void GUIScreenLeagueMaster::onLeague()
{
    if (bIsInNewLeague())
        openLeague(_own.arguments());
}

void GUIScreenLeagueMaster::comeHome()
{
    if (aScreenArgs().size() == 0)
        return;
    forgetArguments();
    buildAnew();
}
