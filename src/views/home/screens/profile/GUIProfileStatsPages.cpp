#include "views/home/screens/profile/GUIProfileStatsPages.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/ui/controls/GUIDataGrid.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "game/records/DataClub.h"
#include "look/controls/GUIFlag.h"

#include <cstdlib>

namespace {

using Stats = Data_stats_club;

template <qint32 Stats::*... Columns>
QString numbers(const Stats& stats)
{
    return QStringList{QString::number(stats.*Columns)...}.join(u" / "_s);
}

template <double Stats::*Column>
QString money(const Stats& stats)
{
    return Conversion::currency(stats.*Column);
}

// Returns the text with the day of the stamp. The gateway dates a club's records by UTC, and not by the server's days.
QString dated(const QString& sText, qint64 nStamp)
{
    constexpr bool ByUtc = true;
    return u"%1 (%2)"_s.arg(sText, Conversion::stampToDateString(nStamp, Conversion::WithYear, ByUtc));
}

QString currentRun(const Stats& stats)
{
    const int n = stats.series_act;
    if (n == 0)
        return GLocale::getLang(u"label_none"_s);
    return n > 0 ? GLocale::getLang(u"label_runvictory"_s, Value::record({{u"victorys"_s, n}}))
                 : GLocale::getLang(u"label_rundefeat"_s, Value::record({{u"defeats"_s, -n}}));
}

// Returns the length of a streak with its date; "0" without a stamp, for then the club had no such streak yet.
template <qint32 Stats::*Count, qint64 Stats::*Stamp>
QString streak(const Stats& stats)
{
    return stats.*Stamp == 0 ? u"0"_s : dated(QString::number(std::abs(stats.*Count)), stats.*Stamp);
}

template <qint32 Stats::*Home, qint32 Stats::*Away, qint64 Stats::*Stamp>
QString result(const Stats& stats)
{
    return stats.*Stamp == 0 ? u"-"_s : dated(u"%1:%2"_s.arg(stats.*Home).arg(stats.*Away), stats.*Stamp);
}

QString foreigners(const Stats& stats)
{
    return u"%1 (%2%)"_s.arg(stats.player_foreign_num).arg(stats.player_foreign_percent);
}

QString commonNation(const Stats& stats)
{
    if (stats.player_foreign_highest_ccode.isEmpty())
        return u"-"_s;
    return u"%1 (%2)"_s.arg(stats.player_foreign_highest_ccode).arg(stats.player_foreign_highest);
}

} // namespace

void GUIProfileStatsPageFigures::build()
{
    constexpr double X = 0, CaptionShare = 0.65;
    buildTable(X, int(figures().size()), CaptionShare);
    // Draws the line after the table is built, so that the table doesn't hide it.
    if (bHasBottomLine())
        Pen(ShapePool::getShape(this)).drawRect(0, _height - 1, _width, 1, 0xB4B4B4);
}

void GUIProfileStatsPageFigures::setData(const Data_stats_club& stats)
{
    dataGrid()->removeAllRows();
    for (const Figure& figure : figures())
        addRow(figure.sCaption, figure.value(stats), bHasClosingLine() && &figure == &figures().back());
}

std::span<const GUIProfileStatsPageFigures::Figure> GUIProfileStatsPageTwo::figures() const
{
    static constexpr Figure Squad[] = {
        {u"label_playercount_colon", numbers<&Stats::player_num>},
        {u"label_strengthtriple_colon",
         numbers<&Stats::team_strength11, &Stats::team_strength15, &Stats::team_strength25>},
        {u"label_mentalbest11_colon", numbers<&Stats::team_form11>},
        {u"label_energybest11_colon", numbers<&Stats::team_energy11>},
        {u"label_endurancebest11_colon", numbers<&Stats::team_stamina11>},
        {u"label_trainerstrength_colon", numbers<&Stats::employee_strength_coach>},
    };
    return Squad;
}

std::span<const GUIProfileStatsPageFigures::Figure> GUIProfileStatsPageThree::figures() const
{
    static constexpr Figure Transfers[] = {
        {u"label_playersbought_colon",
         numbers<&Stats::player_bought_counter_season, &Stats::player_bought_counter_total>},
        {u"label_boughtmax_colon", money<&Stats::player_bought_maxprice>},
        {u"label_playerssold_colon", numbers<&Stats::player_sold_counter_season, &Stats::player_sold_counter_total>},
        {u"label_soldmax_colon", money<&Stats::player_sold_maxprice>},
        {u"label_playerexpensive_colon", money<&Stats::player_highestmv>},
        {u"label_teamvalue_colon", money<&Stats::team_value>},
    };
    return Transfers;
}

std::span<const GUIProfileStatsPageFigures::Figure> GUIProfileStatsPageFour::figures() const
{
    static constexpr Figure Series[] = {
        {u"label_currentrun_colon", currentRun},
        {u"label_winningstreak_colon", streak<&Stats::series_best, &Stats::series_best_stamp>},
        {u"label_losingstreak_colon", streak<&Stats::series_worst, &Stats::series_worst_stamp>},
        {u"label_highwin_colon",
         result<&Stats::event_highestwin_goals1, &Stats::event_highestwin_goals2, &Stats::event_highestwin_stamp>},
        {u"label_highdefeat_colon",
         result<&Stats::event_highestloss_goals1, &Stats::event_highestloss_goals2, &Stats::event_highestloss_stamp>},
    };
    return Series;
}

std::span<const GUIProfileStatsPageFigures::Figure> GUIProfileStatsPageFive::figures() const
{
    static constexpr Figure Nations[] = {
        {u"label_youngest_colon", numbers<&Stats::player_youngest>},
        {u"label_oldest_colon", numbers<&Stats::player_oldest>},
        {u"label_foreigners_colon", foreigners},
        {u"label_nationalities_colon", numbers<&Stats::player_foreign_countries>},
        {u"label_commonnation_colon", commonNation},
    };
    return Nations;
}

void GUIProfileStatsPageFive::setData(const Data_stats_club& stats)
{
    GUIProfileStatsPageFigures::setData(stats);
    if (stats.player_foreign_highest_ccode.isEmpty())
        return;
    // Makes a new flag each time: the old one has gone with its row.
    const auto flag = make<GUIFlag>(this);
    flag->setSize();
    flag->setFlag(stats.player_foreign_highest_ccode);
    const int nCommonNation = dataGrid()->getNumOfRows() - 1;
    putBeforeValue(nCommonNation, flag);
}
