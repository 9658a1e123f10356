#include "game/calls/DataMatchesController.h"

#include "core/error/GameError.h"
#include "game/gateway/MatchGateway.h"
#include "game/records/DataMatch.h"
#include "runtime/base/ResetSingles.h"
#include "runtime/base/Single.h"

DataMatchesController* DataMatchesController::getInstance() { return perLogin<DataMatchesController>(); }
void DataMatchesController::constructed() { endsWithReset(this); }

void DataMatchesController::getMatches(const MatchesCallback& callback, int nNumPastMatches, int nNumUpcomingMatches,
                                       qint64 nRefMatchId, const OnRefusal& onRefusal)
{
    Precondition::checkBool(nNumPastMatches <= MAX_PAST_MATCHES, u"Past matches count not supported!"_s);
    _callers.append({callback, nNumPastMatches, nNumUpcomingMatches, nRefMatchId, onRefusal});
    if (_call.isRunning())
        return;
    _call.start(MatchGateway::ownSeason(), {this, &DataMatchesController::onMatches},
                toldBy(this, &DataMatchesController::onRefused), u"DataLoaderMatches"_s);
}

void DataMatchesController::removeCallback(const MatchesCallback& callback)
{
    for (qsizetype i = 0; i < _callers.size(); ++i)
        if (_callers[i].callback == callback)
            return _callers.removeAt(i);
}

DataMatchesController::Matches DataMatchesController::partFor(const Caller& caller, const Matches& season, int nPast,
                                                              int nUpcoming)
{
    qsizetype firstUpcoming = nPast;
    if (caller.reference != NO_REFERENCE) {
        const auto found =
            std::ranges::find(season, caller.reference, [](const auto& match) { return match->match_id; });
        if (found == season.end())
            return {};
        firstUpcoming = found - season.begin();
    }
    // Upcoming matches make up for past ones that the season lacks, and the other way round. A reference changes
    // nothing about that: what counts is how many matches the season has before and after today.
    const int missingPast = std::max(caller.past - nPast, 0);
    const int missingUpcoming = missingPast > 0 ? 0 : std::max(caller.upcoming - nUpcoming, 0);
    const int past = caller.past - missingPast + missingUpcoming;
    const int upcoming = caller.upcoming - missingUpcoming + missingPast;
    const qsizetype first = std::max<qsizetype>(firstUpcoming - past, 0);
    return season.mid(first, firstUpcoming + upcoming - first);
}

void DataMatchesController::onMatches(const Ref<DataVect>& records)
{
    const Matches season = records->getElements<Data_match>();
    const int nPast = records->meta()[u"numPastMatches"_s].toInt();
    const int nUpcoming = records->meta()[u"numUpMatches"_s].toInt();
    // The list is emptied first: a caller may ask again when it is called back, and then waits for another answer.
    for (const Caller& caller : std::exchange(_callers, {}))
        caller.callback(partFor(caller, season, nPast, nUpcoming));
}

void DataMatchesController::onRefused(const Ref<DataVect>& reason)
{
    // Callers that are gone are left out. For them a popup would come, about something that the player has left.
    for (const Caller& caller : std::exchange(_callers, {}))
        if (caller.callback || caller.onRefusal.isHeard())
            caller.onRefusal(reason);
}
