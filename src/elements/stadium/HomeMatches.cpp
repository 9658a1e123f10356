#include "elements/stadium/HomeMatches.h"

#include "core/datas/DataVect.h"
#include "core/manager/PopupManager.h"
#include "core/util/Loading.h"
#include "core/util/MathUtils.h"
#include "game/gateway/MatchGateway.h"
#include "game/records/DataMatch.h"

// The name of the wait for all kinds together, for developers only.
static constexpr Literal LOADING = u"get_matches";

HomeMatches::~HomeMatches()
{
    if (_nAwaited > 0)
        Loading::getInstance()->closePossibleLoading(LOADING);
}

void HomeMatches::load(int nCount, const Callback<>& onAnswer)
{
    _nCount = nCount;
    _onAnswer = onAnswer;
    _newMoney.listen({this, &HomeMatches::read});
    read();
}

void HomeMatches::read()
{
    Loading::getInstance()->show(LOADING);
    _nAwaited = int(_calls.size());
    for (std::size_t i = 0; i < _calls.size(); ++i)
        _calls[i].start(MatchGateway::lastHomeMatches(TicketPrices::MATCH_TYPES[i].sMatchType, _nCount),
                        {this,
                         [this, i](const Ref<DataVect>& rows) {
                             _matches[i] = rows->getElements<Data_match>();
                             onEnd();
                         }},
                        toldBy(this, &HomeMatches::onFailure));
}

void HomeMatches::onEnd()
{
    if (--_nAwaited == 0) {
        _bIsLoaded = true;
        Loading::getInstance()->closePossibleLoading(LOADING);
    }
    _onAnswer();
}

// Tells the player of one refusal only: all kinds are asked for together, and later reads are not his doing.
void HomeMatches::onFailure(const Ref<DataVect>& reason)
{
    if (!std::exchange(_bIsFailureTold, true))
        PopupManager::showRefusal(*reason);
    onEnd();
}

int HomeMatches::occupancy(const Data_match& match)
{
    if (match.visitor_seating <= 0)
        return 0;
    if (match.visitor_seating >= match.max_visitors)
        return 100;
    return int(MathUtils::round(100 * double(match.visitor_seating) / double(match.max_visitors)));
}
