#include "elements/league/GUIScreenLeagueMaster.h"

#include "core/events/ElementEvent.h"
#include "elements/league/GUILeagueAllocation.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"

void GUIScreenLeagueMaster::build()
{
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventLeague::TYPE,
                                                        {this, &GUIScreenLeagueMaster::onLeague});
    if (LeagueId::own().isSet())
        return buildLeague();
    _allocation = make<GUILeagueAllocation>(getContainer());
    _allocation->setSize(getContainerWidth(), getContainerHeight());
    _allocation->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUIScreenLeagueMaster::buildAnew});
}

void GUIScreenLeagueMaster::arrive(const Value& args)
{
    if (_allocation)
        return _allocation->show();
    const Value now = takeChange();
    // A link has a single argument, and leads to the club's present league anyway.
    const bool bIsLink = args.size() == 1;
    openLeague(now.size() > 0 && !bIsLink ? now : args);
}

Value GUIScreenLeagueMaster::takeChange()
{
    const LeagueId before = std::exchange(_own, LeagueId::own());
    const bool bIsFirstCall = !before.isSet();
    if (bIsFirstCall || before == _own)
        return {};
    // A country, a season, a layer and a division name the league that the player looks at.
    constexpr int LeagueArguments = 4;
    if (aScreenArgs().size() == LeagueArguments) {
        LeagueId shown = LeagueId::fromArguments(aScreenArgs());
        // fromArguments() always names the present season. With that of `before` only the leagues are compared.
        shown.nSeason = before.nSeason;
        const bool bIsOtherLeague = shown != before, bIsNewSeason = _own.nSeason != before.nSeason;
        if (bIsOtherLeague)
            return bIsNewSeason ? aScreenArgs() : Value();
        // The arguments name the club's own league as it was before the change.
        forgetArguments();
    }
    return _own.arguments();
}

void GUIScreenLeagueMaster::onLeague()
{
    if (_allocation) {
        // The player may have joined a league on another phone.
        if (LeagueId::own().isSet())
            buildAnew();
        return;
    }
    if (const Value now = takeChange(); now.size() > 0)
        openLeague(now);
}

void GUIScreenLeagueMaster::backToOwn()
{
    if (aScreenArgs().size() == 0)
        return;
    forgetArguments();
    buildAnew();
}
