#include "elements/playerlist/PlayerListColumns.h"

#include "core/ui/controls/datagrid/GUIDataGridCell_Image.h"
#include "core/ui/controls/datagrid/GUIDataGridCell_Text.h"
#include "core/ui/controls/datagrid/GUIDataGridCell_Value.h"
#include "core/util/GLocale.h"
#include "core/util/UtilsColor.h"
#include "game/records/DataPlayer.h"
#include "game/rules/PlayerCards.h"
#include "game/rules/Rules.h"
#include "game/rules/UtilsPlayer.h"
#include "look/controls/WhiteHead.h"
#include "look/controls/datagrid/GUIDataGridCell_HtmlText.h"
#include "look/controls/datagrid/GreyRows.h"

namespace {

using S = PlayerListSettings;

constexpr Rgb White = UtilsColor::COLOR_WHITE;

CellText text(const Value& value, Rgb nColor = White) { return CellText{.sText = value.toText(), .nColor = nColor}; }
// A value that the footballer's row lacks is not-a-number. wrapInt() makes 0 of it.
CellValue circle(double value) { return {.nValue = wrapInt(std::floor(value + 0.5)), .nColor = White}; }
CellText skill(double value, double weekly)
{
    return text(wrapInt(std::floor(value)), getSkillChangeColor(value, weekly));
}

CellText contract(const Data_player& player)
{
    constexpr int FewDays = 6;
    const int nWeeks = UtilsPlayer::getRemnantContractTime(player);
    CellText value = text(QString::number(nWeeks) + u' ' + GLocale::getLang(u"label_weeks_short"_s),
                          UtilsPlayer::getRemnantContractDays(player) <= FewDays ? GreyRows::Bad : White);
    value.sort = nWeeks;
    return value;
}

Value cards(const Data_player& player, const QString& sCompetition)
{
    // An empty text takes the old picture out of the cell; a null one would leave it.
    const QString sIcon = PlayerCards::icon(player, sCompetition);
    return sIcon.isNull() ? u""_s : sIcon;
}

} // namespace

PlayerListSettings::PlayerListSettings(const QString& sId) : _sId(sId)
{
    for (int group = Condition; group <= NarrowRows; ++group)
        set(Group(group), KQSettings::isPlayerListColumnActive(sId, group));
}

void PlayerListSettings::set(Group group, bool bShown)
{
    _nMask = bShown ? _nMask | (1 << group) : _nMask & ~(1 << group);
}

void PlayerListSettings::save() const { KQSettings::setPlayerListColumnSelection(_sId, _nMask); }

Literal PlayerListSettings::label(Group group)
{
    // The labels in the order of the groups.
    static constexpr Literal labels[] = {u"label_playercondition",
                                         u"label_skills",
                                         u"label_xp",
                                         u"label_age",
                                         u"label_personality",
                                         u"label_foot",
                                         u"label_contractandvalue",
                                         u"label_penaltys",
                                         u"label_narrow_rows"};
    return labels[group];
}

Rgb getSkillChangeColor(double nValue, double nWeeklyValue)
{
    // Only whole points count, since the list shows no others.
    const int now = int(nValue), before = int(nWeeklyValue);
    const bool bIsKnown = before > 0;
    if (!bIsKnown || now == before)
        return White;
    return now > before ? GreyRows::Good : GreyRows::Bad;
}

const std::vector<PlayerListColumn>& PlayerListColumn::all()
{
    const auto circles = classOf<GUIDataGridCell_ValueCircle>();
    const auto bold = classOf<GUIDataGridCell_TextBold>();
    const auto image = classOf<GUIDataGridCell_Image>();
    using P = const Data_player&;
    constexpr bool Picture = true;
    static const std::vector<PlayerListColumn> columns = {
        {u"freshness", S::Condition, 78, circles, u"icons/player_energy.swf", Picture, u"label_energy",
         [](P p) { return circle(p.prop_freshness); }},
        {u"stamina", S::Condition, 78, circles, u"icons/player_condition.swf", Picture, u"label_endurance",
         [](P p) { return circle(p.prop_stamina); }},
        {u"form", S::Condition, 78, classOf<GUIDataGridCell_TendencyCircle>(), u"icons/player_mental.swf", Picture,
         u"label_mental",
         [](P p) {
             CellValue value = circle(p.prop_form);
             value.nTendency = p.form_tendency;
             return value;
         }},
        {u"experience", S::Xp, 52, bold, u"label_xp_short", !Picture, u"label_xp",
         [](P p) { return skill(p.prop_experience, p.weekly_stat_experience); }},
        {u"keeping", S::Skills, 39, bold, u"icons/train_skill_keeping.swf", Picture, u"label_keeping",
         [](P p) { return skill(p.prop_kep, p.weekly_stat_kep); }},
        {u"tackling", S::Skills, 39, bold, u"icons/train_skill_tackling.swf", Picture, u"label_tackling",
         [](P p) { return skill(p.prop_def, p.weekly_stat_def); }},
        {u"playmaking", S::Skills, 39, bold, u"icons/train_skill_playmaking.swf", Picture, u"label_playmaking",
         [](P p) { return skill(p.prop_mid, p.weekly_stat_mid); }},
        {u"wingplay", S::Skills, 39, bold, u"icons/train_skill_passing.swf", Picture, u"label_wingplay",
         [](P p) { return skill(p.prop_wng, p.weekly_stat_wng); }},
        {u"scoring", S::Skills, 39, bold, u"icons/train_skill_scoring.swf", Picture, u"label_scoring",
         [](P p) { return skill(p.prop_off, p.weekly_stat_off); }},
        {u"foot", S::Foot, 39, image, u"", !Picture, u"label_foot",
         [](P p) { return CellImage{.sUrl = UtilsPlayer::getFootIcon(p.foot), .nColor = White}; }},
        {u"personality", S::Character, 130, classOf<GUIDataGridCell_AutoScrollText>(), u"label_personality", !Picture,
         u"label_personality",
         [](P p) {
             CellText value = text(GLocale::getLang(u"label_"_s + p.nature));
             value.sAlign = GUI_Enum_Alignment::CENTER;
             value.bBold = true;
             return value;
         }},
        {u"age", S::Age, 52, bold, u"label_age", !Picture, u"label_age", [](P p) { return text(p.age); }},
        {u"contract", S::Contract, 52, bold, u"icons/contract.swf", Picture, u"label_contractduration_long", contract},
        {u"value", S::Contract, 143, classOf<GUIDataGridCell_CurrencyBold>(), u"label_salesvalue_short", !Picture,
         u"label_salesvalue_long", [](P p) { return CellMoney{.nAmount = p.v_max_sv, .nColor = White}; }},
        {u"penalty_league", S::Cards, 26, image, u"menu/ab_league.swf", Picture, u"label_league",
         [](P p) { return cards(p, Rules::COMPETITION_LEAGUE); }},
        {u"penalty_cup", S::Cards, 26, image, u"menu/ab_cup.swf", Picture, u"label_cup_long",
         [](P p) { return cards(p, Rules::COMPETITION_CUP); }},
        {u"penalty_int", S::Cards, 26, image, u"menu/ab_int_masters.swf", Picture, u"label_masters_long",
         [](P p) { return cards(p, Rules::COMPETITION_INT_MASTERS); }},
    };
    return columns;
}

ColumnParams PlayerListColumn::params(bool bNarrowRows) const
{
    ColumnParams params = whiteHead({});
    (bImage ? params.sImage : params.sLocaId) = sHead;
    params.sTooltipKey = sTooltipKey;
    // All columns of bold text hold figures.
    params.nSortType =
        classCell == ClassCell(classOf<GUIDataGridCell_TextBold>()) ? SortType::AsNumber : SortType::ByCell;
    // With the usual margin the feet would be much larger than other pictures in a high row.
    params.nMargin = sName == u"foot" && !bNarrowRows ? 4 : 2;
    return params;
}
