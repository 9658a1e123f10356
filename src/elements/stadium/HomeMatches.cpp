#include "elements/stadium/HomeMatches.h"

#include "core/datas/DataVect.h"
#include "core/manager/PopupManager.h"
#include "core/util/MathUtils.h"
#include "game/gateway/MatchGateway.h"
#include "game/records/DataMatch.h"

void HomeMatches::load(int nCount, const Callback<>& onAnswer)
{
    _nCount = nCount;
    _onAnswer = onAnswer;
    _newMoney.listen({this, &HomeMatches::read});
    read();
}

void HomeMatches::read()
{
    for (std::size_t i = 0; i < _calls.size(); ++i) {
        const QString sMatchType = TicketPrices::MATCH_TYPES[i].sMatchType;
        _calls[i].start(MatchGateway::lastHomeMatches(sMatchType, _nCount),
                        {this,
                         [this, i](const Ref<DataVect>& rows) {
                             _matches[i] = rows->getElements<Data_match>();
                             _onAnswer();
                         }},
                        toldBy(this, &HomeMatches::onFailure), u"get_matches_"_s + sMatchType);
    }
}

// Tells the player of one refusal only: all kinds are asked for together, and later reads are not his doing.
void HomeMatches::onFailure(const Ref<DataVect>& reason)
{
    if (!std::exchange(_bIsFailureTold, true))
        PopupManager::showRefusal(*reason);
}

int HomeMatches::occupancy(const Data_match& match)
{
    if (match.visitor_seating <= 0)
        return 0;
    if (match.visitor_seating >= match.max_visitors)
        return 100;
    return int(MathUtils::round(100 * double(match.visitor_seating) / double(match.max_visitors)));
}
