#include "views/career/screens/tombola/TombolaDrawings.h"

#include "core/datas/DataVect.h"
#include "game/gateway/TombolaGateway.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataLottery.h"

static constexpr qsizetype MostFormer = 2;

TombolaDrawings::TombolaDrawings()
{
    NotificationSystem* const news = NotificationSystem::getInstance();
    news->addEventListener(GameNotificationEventTombola::TYPE, {this, &TombolaDrawings::onNews});
    news->addEventListener(GameNotificationEventCacheControlGetDataTombola::TYPE, {this, &TombolaDrawings::load});
}

void TombolaDrawings::load()
{
    // The last argument names the wait, for developers only.
    _reading.start(&TombolaGateway::draws, {this, &TombolaDrawings::onDrawings}, {}, u"tombola"_s);
}

void TombolaDrawings::onDrawings(const Ref<DataVect>& rows)
{
    QList<Ref<Data_tombola>> drawings = rows->getElements<Data_tombola>();
    std::ranges::stable_sort(drawings, std::ranges::greater(), &Data_tombola::stamp_drawing);
    if (const auto* tickets = rows->getElement<Data_v_tombola_ticket_amount>())
        _nTickets = tickets->amount;
    if (!drawings.isEmpty() && drawings.first()->status == Data_tombola::STATUS_OPEN)
        _next = drawings.first();
    // The list begins with the next draw, which is left out. Only a list of one or two is shown whole, so that there is
    // something to see.
    const bool bIsShort = drawings.size() <= MostFormer;
    QList<Former> former;
    for (const Ref<Data_tombola>& drawing : drawings.mid(bIsShort ? 0 : 1, MostFormer)) {
        // What the player has not uncovered yet stays covered.
        const Former* before = find(*drawing);
        former.append({drawing, before && before->bIsCovered});
    }
    _former = former;
    if (_former.isEmpty())
        _reading.showEmpty();
    tellChange();
}

TombolaDrawings::Former* TombolaDrawings::find(const Data_tombola& drawing)
{
    const auto found = std::ranges::find_if(
        _former, [&](const Former& known) { return known.drawing->tombola_id == drawing.tombola_id; });
    return found == _former.end() ? nullptr : &*found;
}

void TombolaDrawings::onNews(const GameNotificationEventTombola& event)
{
    const Ref<Data_tombola>& drawing = event.dataTombola();
    if (drawing->status == Data_tombola::STATUS_OPEN) {
        _next = drawing;
    } else if (drawing->status == Data_tombola::STATUS_FINISHED) {
        if (Former* known = find(*drawing)) {
            // Until now there was nothing to uncover.
            known->bIsCovered |= known->drawing->status != Data_tombola::STATUS_FINISHED;
            known->drawing = drawing;
        } else
            addFormer(drawing);
    }
    tellChange();
}

void TombolaDrawings::closeNext()
{
    if (!_next)
        return;
    if (Former* known = find(*_next)) {
        // The draw is there already if the list is short. It also is if the phone has slept, and the news of the winner
        // came before the countdown's end.
        known->bIsCovered |= known->drawing->status != Data_tombola::STATUS_FINISHED;
        return tellChange();
    }
    addFormer(_next);
    dispatchEvent(Event(HANDED_OVER));
}

void TombolaDrawings::addFormer(const Ref<Data_tombola>& drawing)
{
    // Leaves the draw out while the others are not read yet: their answer will bring it, too.
    if (_former.isEmpty())
        return;
    // With a new draw the winner of the one before is no secret any more.
    _former.first().bIsCovered = false;
    _former.prepend({drawing, true});
    _former = _former.mid(0, MostFormer);
}

void TombolaDrawings::uncover(const Data_tombola& drawing)
{
    if (Former* known = find(drawing))
        known->bIsCovered = false;
    tellChange();
}
