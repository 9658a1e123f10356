#include "frame/loginReward/GUILoginDaysWidget.h"

#include "core/events/ElementMouseEvent.h"
#include "core/remoteservice/RemoteServiceTime.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "frame/loginReward/GUILoginDayElementMainPrize.h"
#include "game/records/DataReward.h"
#include "game/rules/UtilsLoca.h"

#include <QDateTime>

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
    // Until there is something to choose.
    tile->mouseChildren(false);
    tile->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUILoginDaysWidget::onTile});
    _tiles.append(tile);
}

void GUILoginDaysWidget::setData(const Items& items, const Data_login_marathon_preset* preset)
{
    const qsizetype nTiles = _tiles.size();
    for (qsizetype i = 0; i < std::min(nTiles, items.size()); ++i) {
        const bool bIsMainPrize = _styleGUILoginDaysWidget->bMainPriceElement && i == nTiles - 1;
        const qint64 nStart = items[i]->v_startstamp;
        _tiles[i]->setData({.sDay = _styleGUILoginDaysWidget->bMainPriceElement
                                        ? QString::number(i + 1)
                                        : UtilsLoca::getDayShort(Conversion::stampToDayName(nStart)),
                            .sDate = bIsMainPrize ? Conversion::stampToDateString(nStart) : dateText(nStart),
                            .nIndex = int(i),
                            .item = items[i]});
        _tiles[i]->mouseChildren(true);
    }
    if (!preset || items.isEmpty())
        return;
    // After the last day it stays there.
    const qint64 nLevel = preset->v_account_level, nDay = nLevel == nTiles ? nTiles - 1 : nLevel;
    if (nDay >= 0 && nDay < std::min(nTiles, items.size()))
        select(_tiles[nDay]);
}

void GUILoginDaysWidget::select(const Ref<GUILoginDayElement>& tile)
{
    _selected = tile;
    tile->select();
    getContent()->childIndex(tile, getContent()->numChildren() - 1);
}

QString GUILoginDaysWidget::dateText(qint64 nStamp)
{
    const auto dayOf = [](qint64 nSeconds) { return QDateTime::fromSecsSinceEpoch(nSeconds).date(); };
    const qint64 nNow = RemoteServiceTime::getInstance()->getTime();
    const int nDays = int(dayOf(nNow).daysTo(dayOf(nStamp)));
    const bool bHasWord = std::abs(nDays) == 1 || (nDays == 0 && nStamp <= nNow);
    if (!bHasWord || _aSaid.contains(nDays))
        return Conversion::stampToDateString(nStamp);
    _aSaid.append(nDays);
    return GLocale::getLang(nDays < 0 ? u"label_yesterday"_s : nDays > 0 ? u"label_tomorrow"_s : u"label_today"_s);
}

void GUILoginDaysWidget::onTile(const ElementMouseEvent& event)
{
    for (const Ref<GUILoginDayElement>& tile : _tiles)
        tile->reset();
    select(as<GUILoginDayElement>(event.element()));
    dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, _selected));
}
