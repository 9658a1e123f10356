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

void DataMatchesController::onMatches(const Ref<DataVect>& records)
{
    const Matches matches = records->getElements<Data_match>();
    const int numPast = records->meta()[u"numPastMatches"_s].toInt();
    const int numUpcoming = records->meta()[u"numUpMatches"_s].toInt();
    // The callers are taken out first, since those that ask from now on wait for another answer.
    for (const Caller& caller : std::exchange(_callers, {})) {
        const int morePast = std::max(caller.past - numPast, 0);
        const int moreUpcoming = morePast > 0 ? 0 : std::max(caller.upcoming - numUpcoming, 0);
        const int past = caller.past - morePast + moreUpcoming;
        const int upcoming = caller.upcoming - moreUpcoming + morePast;

        qsizetype middle = numPast;
        if (caller.reference >= 0)
            middle = std::ranges::find(matches, caller.reference, [](const auto& match) { return match->match_id; }) -
                     matches.begin();
        const bool isKnown = caller.reference < 0 || middle < matches.size();
        const qsizetype first = std::max<qsizetype>(middle - past, 0);
        caller.callback(isKnown ? matches.mid(first, middle - first + upcoming) : Matches());
    }
}

void DataMatchesController::onRefused(const Ref<DataVect>& reason)
{
    // A caller that is gone is left out: for it a popup would speak of what the player does not see any more.
    for (const Caller& caller : std::exchange(_callers, {}))
        if (caller.callback || caller.onRefusal.isHeard())
            caller.onRefusal(reason);
}
