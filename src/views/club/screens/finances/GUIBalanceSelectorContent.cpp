#include "views/club/screens/finances/GUIBalanceSelectorContent.h"

#include "core/datas/DataVect.h"
#include "core/events/ElementEvent.h"
#include "core/ui/container/GUIBlittedScrollPane.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "game/gateway/FinanceGateway.h"
#include "game/records/DataFinance.h"
#include "game/rules/ServerDay.h"
#include "game/rules/UtilsLoca.h"
#include "runtime/time/Clock.h"
#include "views/club/screens/finances/BalanceSeason.h"
#include "views/club/screens/finances/GUIFinancesEntry.h"

#include <QDateTime>
#include <QTimeZone>

namespace {

class GUIBalanceSelectorElement : public GUIFinancesEntry {
public:
    using GUIFinancesEntry::GUIFinancesEntry;

    void setTexts(const QString& sHeadline, const QString& sDate, bool bOnOneLine)
    {
        constexpr double Headline = 9, Date = 27;
        addHeadline(bOnOneLine ? (Headline + Date) / 2 : Headline, sHeadline);
        if (bOnOneLine)
            addValue((Headline + Date) / 2, sDate);
        else
            addCaption(Date, sDate);
    }
};

QString fromTo(qint64 nStart, qint64 nEnd)
{
    return Conversion::stampToDateString(nStart) + u" - "_s + Conversion::stampToDateString(nEnd);
}

// The headline of an entry, and its date.
using EntryTexts = std::pair<QString, QString>;

EntryTexts textsOfDay(const Data_income& day)
{
    return {UtilsLoca::getDay(Conversion::stampToDayName(day.stamp)), Conversion::stampToDateString(day.stamp)};
}

// Returns a week with the dates of its Monday and Sunday. The stamp of its row is some day of that week.
EntryTexts textsOfWeek(const Data_income& week)
{
    // Counts in calendar days, not in hours: a day on which the clocks change has 23 or 25.
    const QDateTime day = QDateTime::fromSecsSinceEpoch(week.stamp, Clock::current().timeZone());
    const QDateTime monday = day.addDays(1 - day.date().dayOfWeek()), sunday = monday.addDays(6);
    return {GLocale::getLang(u"label_weeknumber"_s, Value::record({{u"weeknumber"_s, week.v_week}})),
            fromTo(monday.toSecsSinceEpoch(), sunday.toSecsSinceEpoch())};
}

EntryTexts textsOfSeason(const Data_v_income_season& season)
{
    const auto [nSeason, sYear] = seasonOf(season);
    return {GLocale::getLang(u"label_season_number"_s, Value::record({{u"0"_s, nSeason}, {u"year"_s, sYear}})),
            fromTo(ServerDay::noonOf(season.season_start), ServerDay::noonOf(season.season_end))};
}

} // namespace

void GUIBalanceSelectorContent::build()
{
    constexpr double MarginBelow = 8;
    styleGUI_KQ_Content()->colorGradDescrBG = StyleGUI_KQ_Content::colorGradDescrAlpha();
    styleGUI_KQ_Content()->nAlphaBG = 0.2;
    styleGUIContent()->rounding.setAll(0);
    GUI_KQ_Content::build();
    _scrollPane = make<GUIBlittedScrollPane>(getContainer());
    _scrollPane->styleGUIBlittedScrollPane()->bScrollHorizontally = false;
    _scrollPane->styleGUIBlittedScrollPane()->nMarginBottom = MarginBelow;
    _scrollPane->setSize(_width, _height);
    _newMoney.listen({this, &GUIBalanceSelectorContent::load});
    load();
}

void GUIBalanceSelectorContent::load()
{
    constexpr int MostDays = 14, MostWeeks = 11;
    const auto request = [this] {
        if (_period == Seasons)
            return FinanceGateway::seasons();
        return _period == Days ? FinanceGateway::days(MostDays) : FinanceGateway::weeks(MostWeeks);
    };
    _read.start(request, {this, &GUIBalanceSelectorContent::onRows}, {}, u"get_income"_s);
}

void GUIBalanceSelectorContent::onRows(const Ref<DataVect>& records)
{
    _rows.clear();
    // Each stamp is moved to noon, so that the player's clock shows the day that the server means.
    for (const Ref<Data>& record : records->vectData()) {
        const Ref<Data_income> row = as<Data_income>(record);
        if (!row)
            continue;
        row->stamp = ServerDay::noonOf(row->stamp);
        _rows.append(row);
    }
    // Only the seasons come with the oldest one first.
    if (_period == Seasons)
        std::ranges::reverse(_rows);
    QList<EntryTexts> texts;
    for (const Ref<Data_income>& row : std::as_const(_rows)) {
        if (_period == Days)
            texts.append(textsOfDay(*row));
        else if (_period == Weeks)
            texts.append(textsOfWeek(*row));
        else if (const auto* season = as<Data_v_income_season>(row))
            texts.append(textsOfSeason(*season));
    }
    // The same days, weeks or seasons keep their entries: the player may have his finger on one.
    if (!texts.isEmpty() && texts == _texts) {
        dispatchEvent(ElementEvent(ElementEvent::UPDATE_EVENT, this));
        return;
    }
    _texts = texts;
    _nSelected = -1;
    for (const Ref<GUIFinancesEntry>& entry : std::exchange(_entries, {}))
        entry->destroy();
    for (const auto& [sHeadline, sDate] : texts)
        addEntry(sHeadline, sDate);
    _scrollPane->update();
    if (_entries.empty())
        _read.showEmpty(u"text_balance_none"_s);
    else
        selectElement(0);
}

void GUIBalanceSelectorContent::addEntry(const QString& sHeadline, const QString& sDate)
{
    constexpr double Gap = 6, Height = 50;
    const auto entry = make<GUIBalanceSelectorElement>(_scrollPane->getContainer(), int(_entries.size()));
    entry->setSize(_scrollPane->getContainerWidth() - 2 * Gap, Height);
    entry->move(Gap, Gap + double(_entries.size()) * (Height + Gap));
    entry->setTexts(sHeadline, sDate, _period == Days);
    entry->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIBalanceSelectorContent::onEntry});
    _entries.push_back(entry);
}

void GUIBalanceSelectorContent::onEntry(const ElementEvent& event)
{
    selectElement(as<GUIFinancesEntry>(event.element())->nId());
}

void GUIBalanceSelectorContent::selectElement(int nIndex)
{
    _nSelected = nIndex;
    for (const Ref<GUIFinancesEntry>& entry : _entries)
        entry->select(entry->nId() == nIndex);
    dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this));
}
