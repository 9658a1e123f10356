#include "elements/stadium/HomeMatches.h"

#include "core/datas/DataVect.h"
#include "core/manager/PopupManager.h"
#include "core/remoteservice/Remote.h"
#include "core/util/MathUtils.h"
#include "game/records/DataClub.h"
#include "game/records/DataMatch.h"
#include "game/stores/DataStorage.h"

void HomeMatches::load(int nCount, const Callback<>& onAnswer)
{
    _nCount = nCount;
    _onAnswer = onAnswer;
    _newMoney.listen({this, &HomeMatches::read});
    read();
}

void HomeMatches::read()
{
    const Data_club& club = *DataStorage::dataClub();
    for (std::size_t i = 0; i < _calls.size(); ++i) {
        const QString sMatchType = TicketPrices::MATCH_TYPES[i].sMatchType;
        const Value oHome = Value::record({{u"club_1_id"_s, club.club_id},
                                           {u"club_1_db"_s, club.club_db},
                                           {u"played"_s, 1},
                                           {u"match_type"_s, sMatchType}});
        _calls[i].start(Remote::getElements(Data_match::DATA_ID, u""_s, oHome, 0, _nCount, u"gmt_time"_s, u"DESC"_s),
                        {this,
                         [this, i](const Ref<DataVect>& rows) {
                             _matches[i] = rows->getElements<Data_match>();
                             _onAnswer();
                         }},
                        toldBy(this, &HomeMatches::onFailure), u"get_matches_"_s + sMatchType);
    }
}

// Tells the player once, since the matches are asked for together.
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
