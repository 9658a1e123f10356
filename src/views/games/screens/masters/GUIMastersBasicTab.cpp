/*
 * Lays out what both stage tabs of the masters have in common and decides whether the own club's
 * standing or the reason for its absence is shown. setData() writes the stage text and trophy,
 * hides the optional parts and hands over to the subclass's fill(), which brings back what it
 * needs through showList(), showFooter() or showClubState(). The list comes from the subclass, so
 * addList() has to run before the first setData().
 */
#include "views/games/screens/masters/GUIMastersBasicTab.h"

#include "core/ui/text/GUITextHtml.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "core/util/HTML.h"
#include "game/records/DataCareer.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/records/DataLeague.h"
#include "game/stores/DataStorage.h"
#include "views/games/elements/cups/GUICupsBasicTabFooter.h"
#include "views/games/screens/masters/GUIMastersDataModel.h"

static QString date(qint64 nStamp) { return Conversion::stampToDateString(nStamp); }

QString GUIMastersBasicTab::firstMatchInfo(const Data_v_config_masters& config)
{
    return GLocale::getLang(u"text_masters_deadline"_s, Value::record({{u"0"_s, date(config.first_match)}}));
}

QString GUIMastersBasicTab::leaguePlaceInfo()
{
    const auto& league = DataStorage::dataLeague();
    return league ? GLocale::getLang(u"label_position_im"_s) + u' ' +
                        HTML::strong(GLocale::getLang(u"label_rank"_s, Value::record({{u"0"_s, league->pos}})))
                  : QString();
}

// Measures from the bottom edge: in a tab 400 high, a list of 150 starts at 240, and a title 24
// high sits directly on it at 216. The title must therefore have its height already.
void GUIMastersBasicTab::addList(const Ref<GUIElement>& list, double nHeight)
{
    constexpr double Margin = 10;
    _list = list;
    _list->setSize(_width - 2 * Margin, nHeight);
    _list->move(Margin, _height - nHeight - Margin);
    _list->hide();
    _txtListTitle->move(Margin, _list->y() - _txtListTitle->height());
}

void GUIMastersBasicTab::setData(GUIMastersDataModel& model)
{
    _txtRoundInfo->setText(stageInfo(model));
    showTrophy(model.trophy());
    // The tab is reused for other classes, so whatever an earlier fill() has shown must vanish
    // before the next one chooses its parts.
    _txtCupStateInfo->hide();
    _footer->hide();
    _txtListTitle->hide();
    _list->hide();
    fill(model);
}

void GUIMastersBasicTab::showList(const QString& sTitle)
{
    _txtListTitle->setText(sTitle);
    _txtListTitle->show();
    _list->show();
}

void GUIMastersBasicTab::showFooter(const QString& sHeading, const QString& sText)
{
    _footer->setData(sHeading, sText);
    _footer->show();
}

void GUIMastersBasicTab::showAbsence(const QString& sText, const QString& sHeading, const Data_v_config_masters& config)
{
    _txtCupStateInfo->setText(sText);
    repositionInfoTxt();
    _txtCupStateInfo->show();
    showFooter(sHeading, firstMatchInfo(config));
}

// Needs model.config to be set, since it is dereferenced at once. Each state without a case of its
// own counts as taking part.
void GUIMastersBasicTab::showClubState(const GUIMastersDataModel& model)
{
    const Data_v_config_masters& config = *model.config;
    switch (model.club_cup_state) {
    case GUI_Enum_Masters::MASTERS_CLUB_STATE_1_A:
        // The club's career level is too low.
        return showAbsence(
            GLocale::getLang(u"text_masters_info1"_s, Value::record({{u"0"_s, config.career_level_needed}})),
            GLocale::getLang(u"label_yourlevel"_s,
                             Value::record({{u"level"_s, DataStorage::dataClub()->v_career_level}})),
            config);
    case GUI_Enum_Masters::MASTERS_CLUB_STATE_1_B: {
        // The club's place in its league is too low. In the first half of a season the table before the masters counts,
        // in the second half the final one.
        const bool bFirstHalf = config.season_half == 1;
        // In half 1 the text is text_masters_info3 with the date of first_match, otherwise
        // text_masters_info2 with that of last_league_match. The footer names first_match either
        // way.
        return showAbsence(
            GLocale::getLang(
                bFirstHalf ? u"text_masters_info3"_s : u"text_masters_info2"_s,
                Value::record({{u"0"_s, date(bFirstHalf ? config.first_match : config.last_league_match)}})),
            leaguePlaceInfo(), config);
    }
    default:
        showOwnClub(model);
    }
}
