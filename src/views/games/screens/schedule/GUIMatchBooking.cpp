#include "views/games/screens/schedule/GUIMatchBooking.h"

#include "core/datas/DataVect.h"
#include "core/manager/PopupManager.h"
#include "core/remoteservice/PendingRead.h"
#include "core/ui/context/GUITooltip.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "game/gateway/MatchGateway.h"
#include "game/records/DataMatch.h"
#include "look/controls/GUIOrderButton.h"
#include "look/controls/MakeButton.h"
#include "runtime/base/Single.h"

#include <list>

namespace {

// Removes bookings. A booking is cancelled by its own id, which has to be read first. The player may leave the screen
// between the two calls, so this object makes them.
class BookingRemovals : public Object {
public:
    static BookingRemovals* getInstance() { return perLogin<BookingRemovals>(); }

    void start(qint64 nMatchId, const ResponseCallback& onRemoved, const OnRefusal& onRefusal);

private:
    struct Removal {
        PendingRead bookings;
        PendingWrite order;
    };
    // A list, since each running call refers to its removal while others come and go.
    std::list<Removal> _removals;
};

void BookingRemovals::start(qint64 nMatchId, const ResponseCallback& onRemoved, const OnRefusal& onRefusal)
{
    _removals.remove_if(
        [](const Removal& removal) { return !removal.bookings.isRunning() && !removal.order.isRunning(); });
    Removal& removal = _removals.emplace_back();
    const auto onBookings = [=, &removal](const Ref<DataVect>& rows) {
        const auto bookings = rows->getElements<Data_booked_match>();
        const auto found = std::ranges::find(bookings, nMatchId, &Data_booked_match::match_id);
        // A booking that is not in the list is gone already.
        if (found == bookings.end())
            return onRemoved(rows);
        removal.order.start(MatchGateway::cancelBooking((*found)->id()), onRemoved, onRefusal);
    };
    removal.bookings.start(MatchGateway::bookings(), {this, onBookings}, onRefusal);
}

} // namespace

void GUIMatchBooking::build()
{
    constexpr double ButtonWidth = 220;
    _btn = makeButton<GUIOrderButton<>>(getContent(), {(_width - ButtonWidth) / 2, 0, ButtonWidth}, {},
                                        {this, &GUIMatchBooking::onButton});
}

void GUIMatchBooking::setMatch(const Ref<Data_match>& match)
{
    _match = match;
    showState();
}

void GUIMatchBooking::showState()
{
    _btn->setLocaLabel(_match->v_is_booked ? u"label_delete_booking_caps"_s : u"label_book_ticker_long_caps"_s);
    enableIf(_btn, !_changing);
}

void GUIMatchBooking::onButton()
{
    if (_changing)
        return;
    _changing = _match;
    _bWillBeBooked = !_match->v_is_booked;
    showState();
    const ResponseCallback onChanged(this, &GUIMatchBooking::onChanged);
    const OnRefusal onRefused = toldBy(this, &GUIMatchBooking::onRefused);
    if (_bWillBeBooked)
        _bookCall.start(MatchGateway::book(_match->match_id), onChanged, onRefused);
    else
        BookingRemovals::getInstance()->start(_match->match_id, onChanged, onRefused);
}

void GUIMatchBooking::onChanged()
{
    std::exchange(_changing, nullptr)->v_is_booked = _bWillBeBooked;
    showState();
}

void GUIMatchBooking::onRefused(const Ref<DataVect>& reason)
{
    constexpr int MostBooked = 50, MillisecondsToRead = 3000;
    _changing = nullptr;
    showState();
    if (!_bWillBeBooked)
        return PopupManager::showRefusal(*reason);
    // The server refuses a booking when the club already has as many as it may.
    if (!_tooltip)
        _tooltip = make<GUITooltip>(_btn, GUI_Enum_Alignment::TOP);
    _tooltip->setLocaText(u"text_tickerfull"_s, Value::record({{u"0"_s, MostBooked}}));
    _tooltip->open();
    _tooltip->closeAfter(MillisecondsToRead);
}
