#include "frame/loginReward/GUILoginDaysWidget.h"

#include "core/events/ElementMouseEvent.h"
#include "core/timer/RemoteServiceTime.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "frame/loginReward/GUILoginDayElementMainPrize.h"
#include "game/records/DataReward.h"
#include "game/rules/ServerDay.h"
#include "game/rules/UtilsLoca.h"

constexpr double Gap = 4;

void GUILoginDaysWidget::build()
{
    const StyleGUILoginDaysWidget& style = *_styleGUILoginDaysWidget;
    if (style.bSingleLine && !style.bMainPriceElement)
        buildLine();
    else if (!style.bSingleLine && style.bMainPriceElement)
        buildRows();
}

void GUILoginDaysWidget::buildLine()
{
    const int nDays = _styleGUILoginDaysWidget->nVisibleDays;
    const double nWidth = (_width - (nDays - 1) * Gap) / nDays;
    for (int i = 0; i < nDays; ++i) {
        const auto tile = make<GUILoginDayElement>(getContent());
        tile->styleGUILoginDayElement()->bIsLastDay = i == nDays - 1;
        add(tile, QRectF(i * (nWidth + Gap), 0, nWidth, _height));
    }
}

void GUILoginDaysWidget::buildRows()
{
    constexpr int Rows = 2;
    constexpr double Air = 16;
    const StyleGUILoginDaysWidget& style = *_styleGUILoginDaysWidget;
    const int nPerRow = (style.nVisibleDays - 1) / Rows;
    const double nWidth = std::round((_width - style.nMainPriceWidth - style.nMainPriceOffsetX - Air) / nPerRow);
    const double nHeight = std::round((_height - Gap) / Rows);
    for (int i = 0; i < Rows * nPerRow; ++i)
        add(make<GUILoginDayElementSmall>(getContent()),
            QRectF(i % nPerRow * (nWidth + Gap), i / nPerRow * (nHeight + Gap), nWidth, nHeight));
    const double x = nPerRow * (nWidth + Gap) + style.nMainPriceOffsetX;
    add(make<GUILoginDayElementMainPrize>(getContent()), QRectF(x, 0, _width - x, _height - Gap));
}

void GUILoginDaysWidget::add(const Ref<GUILoginDayElement>& tile, const QRectF& place)
{
    tile->setSize(place.width(), place.height());
    tile->move(place.x(), place.y());
    // The tiles take no taps until there is something to choose.
    tile->mouseChildren(false);
    tile->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUILoginDaysWidget::onTile});
    _tiles.append(tile);
}

// Returns the index of today: the day whose reward can be had or, once the player has it, the last day that has begun.
static qsizetype indexOfToday(const GUILoginDaysWidget::Items& items)
{
    const auto current = std::ranges::find(items, u"current"_s, &Data_login_marathon_item::v_status);
    if (current != items.end())
        return current - items.begin();
    const qint64 nNow = RemoteServiceTime::getInstance()->getTime();
    return std::ranges::count_if(items, [&](const auto& item) { return item->v_startstamp <= nNow; }) - 1;
}

void GUILoginDaysWidget::setData(const Items& items, const Data_login_marathon_preset* preset)
{
    const qsizetype nTiles = _tiles.size(), nToday = indexOfToday(items);
    const bool bHasMainPrize = _styleGUILoginDaysWidget->bMainPriceElement;
    for (qsizetype i = 0; i < std::min(nTiles, items.size()); ++i) {
        const bool bIsMainPrize = bHasMainPrize && i == nTiles - 1;
        const qint64 nStart = items[i]->v_startstamp;
        // At noon it is the same weekday on the player's clock.
        const QString sWeekday = UtilsLoca::getDayShort(Conversion::stampToDayName(ServerDay::noonOf(nStart)));
        _tiles[i]->setData({.sDay = bHasMainPrize ? QString::number(i + 1) : sWeekday,
                            .sDate = bIsMainPrize ? ServerDay::text(nStart) : dateText(nStart, i - nToday),
                            .nIndex = int(i),
                            .item = items[i]});
        _tiles[i]->mouseChildren(true);
    }
    if (!preset || items.isEmpty() || _bIsChosen)
        return;
    // The number of days that are over is also the index of the present one. When all are over, the last one stays
    // selected.
    const qint64 nDaysOver = preset->v_account_level, nDay = nDaysOver == nTiles ? nTiles - 1 : nDaysOver;
    if (nDay >= 0 && nDay < std::min(nTiles, items.size()))
        select(_tiles[nDay]);
}

bool GUILoginDaysWidget::bHasLockedDay() const
{
    return std::ranges::any_of(_tiles, [](const Ref<GUILoginDayElement>& tile) { return tile->bIsLocked(); });
}

bool GUILoginDaysWidget::bHasReward() const
{
    return std::ranges::any_of(
        _tiles, [](const Ref<GUILoginDayElement>& tile) { return tile->bIsCollectable() && !tile->bIsCompleted(); });
}

void GUILoginDaysWidget::select(const Ref<GUILoginDayElement>& tile)
{
    for (const Ref<GUILoginDayElement>& other : _tiles)
        other->reset();
    _selected = tile;
    tile->select();
    // The thick frame of the selected tile lies over its neighbours.
    getContent()->childIndex(tile, getContent()->numChildren() - 1);
}

QString GUILoginDaysWidget::dateText(qint64 nStamp, qsizetype nDaysFromNow)
{
    constexpr Literal Words[] = {u"label_yesterday", u"label_today", u"label_tomorrow"};
    const bool bHasWord = nDaysFromNow >= -1 && nDaysFromNow <= 1;
    return bHasWord ? GLocale::getLang(Words[nDaysFromNow + 1]) : ServerDay::text(nStamp);
}

void GUILoginDaysWidget::onTile(const ElementMouseEvent& event)
{
    _bIsChosen = true;
    select(as<GUILoginDayElement>(event.element()));
    dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, _selected));
}
