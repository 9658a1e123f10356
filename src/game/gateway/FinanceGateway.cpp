#include "game/gateway/FinanceGateway.h"

#include "core/remoteservice/ReadAnew.h"
#include "core/remoteservice/Remote.h"
#include "core/remoteservice/RemoteServiceCache.h"
#include "core/timer/RemoteServiceTime.h"
#include "game/gateway/ClubParameters.h"
#include "game/records/DataClub.h"
#include "game/records/DataFinance.h"
#include "game/rules/ServerDay.h"
#include "game/stores/DataStorage.h"
#include "runtime/base/Single.h"

#include <QDate>

namespace {

// Knows which questions were asked since the club's money or the day has last changed.
class BookedSince : public Object {
public:
    static BookedSince* getInstance() { return perLogin<BookedSince>(); }

    // Returns whether the question was asked since that change. From now on it counts as asked.
    bool wasAsked(const QString& sQuestion)
    {
        const Data_club& club = *DataStorage::dataClub();
        const std::tuple now(club.club_id, club.money, ServerDay::at(RemoteServiceTime::getInstance()->getTime()));
        if (std::exchange(_state, now) != now)
            _asked.clear();
        if (_asked.contains(sQuestion))
            return true;
        _asked.append(sQuestion);
        return false;
    }

private:
    std::tuple<qint64, qint64, QDate> _state;
    QStringList _asked;
};

// Returns the request that ask() makes. The gateway is asked anew if the answer that the client keeps may lack the
// newest booking.
template <class Ask>
Ref<RPCRequest> withLatestBookings(const QString& sQuestion, const Ask& ask)
{
    const Ref<RPCRequest> request = ask();
    if (BookedSince::getInstance()->wasAsked(sQuestion))
        return request;
    if (!request->isPending())
        return readAnew(request);
    // The same question is on its way already, and its answer may lack the booking. The cache forgets it, so that ask()
    // makes a request of its own.
    RemoteServiceCache::getInstance()->deleteCall(request->sCommand(), request->aArguments());
    return ask();
}

} // namespace

// Asks for the newest rows of a table. sDescending is "DESC" or "desc": the gateway is asked in capitals for some
// tables, and in small letters for others.
static Ref<RPCRequest> newest(const Literal& sTable, int nMost, const QString& sColumn, const QString& sDescending)
{
    return withLatestBookings(sTable.text() + QString::number(nMost),
                              [&] { return rowsOf(*DataStorage::dataClub(), sTable, nMost, sColumn, sDescending); });
}

Ref<RPCRequest> FinanceGateway::days(int nMost)
{
    return newest(Data_income_daily::DATA_ID, nMost, u"stamp"_s, u"DESC"_s);
}

Ref<RPCRequest> FinanceGateway::weeks(int nMost) { return newest(Data_income::DATA_ID, nMost, u"stamp"_s, u"DESC"_s); }

Ref<RPCRequest> FinanceGateway::bookings(int nMost)
{
    return newest(Data_income_cashbook::DATA_ID, nMost, u"income_cashbook_id"_s, u"desc"_s);
}

Ref<RPCRequest> FinanceGateway::seasons()
{
    return withLatestBookings(u"seasons"_s, [] {
        return Remote::getData(u"incomeSeasons"_s, Value::record({{u"clubId"_s, DataStorage::dataClub()->club_id}}));
    });
}
