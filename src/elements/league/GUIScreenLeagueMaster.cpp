#include "elements/league/GUIScreenLeagueMaster.h"

#include "core/events/ElementEvent.h"
#include "elements/league/GUILeagueAllocation.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"

// Whether the arguments name a league: by country, season, layer and division.
static bool isLeague(const Value& args) { return args.size() == 4; }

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
    const Value changed = followClub();
    // A link has a single argument: what to open in the club's league. It goes before a change, since it leads to the
    // present league anyway.
    const bool bIsLink = args.size() == 1;
    openLeague(changed.size() > 0 && !bIsLink ? changed : args);
}

Value GUIScreenLeagueMaster::followClub()
{
    const LeagueId before = std::exchange(_own, LeagueId::own());
    const bool bIsFirstCall = !before.isSet();
    if (bIsFirstCall || _own == before)
        return {};
    // A player who is looking at another league stays there, but sees its new season.
    const bool bIsNewSeason = _own.nSeason != before.nSeason;
    if (isOtherLeagueOpen(before))
        return bIsNewSeason ? aScreenArgs() : Value();
    // The arguments may name the league that the club has left.
    if (isLeague(aScreenArgs()))
        forgetArguments();
    return _own.arguments();
}

bool GUIScreenLeagueMaster::isOtherLeagueOpen(const LeagueId& own) const
{
    if (!isLeague(aScreenArgs()))
        return false;
    // The seasons are not compared, since fromArguments() always names the present one.
    const LeagueId open = LeagueId::fromArguments(aScreenArgs());
    return open.sCcode != own.sCcode || open.nLayer != own.nLayer || open.nDivision != own.nDivision;
}

void GUIScreenLeagueMaster::onLeague()
{
    if (_allocation) {
        // The player may have joined a league on another phone.
        if (LeagueId::own().isSet())
            buildAnew();
        return;
    }
    if (const Value changed = followClub(); changed.size() > 0)
        openLeague(changed);
}
