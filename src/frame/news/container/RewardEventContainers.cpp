#include "frame/news/container/RewardEventContainers.h"

#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "elements/league/GUILeagueAwardImage.h"
#include "frame/news/container/AwardTile.h"
#include "frame/news/container/TextContainer.h"
#include "frame/rewards/RewardView.h"
#include "game/records/DataCard.h"
#include "game/records/DataNews.h"
#include "game/records/DataReward.h"

#include <cmath>

namespace {

constexpr Literal StarIcon = u"icons/header_star.swf";

// Returns a figure of money. The amount is a number, or a text that the server has written out.
EventFigure money(const QString& sLocaId, const Value& oAmount)
{
    const double nAmount = oAmount.toNumber();
    return {.sCaption = GLocale::getLang(sLocaId),
            .sValue = oAmount.isNone()      ? QString()
                      : std::isnan(nAmount) ? oAmount.toText()
                                            : Conversion::currency(nAmount)};
}

EventFigure stars(const QString& sLocaId, const Value& oAmount, Rgb nStarColor)
{
    return {
        .sCaption = GLocale::getLang(sLocaId), .sValue = oAmount.toText(), .sIcon = StarIcon, .nIconColor = nStarColor};
}

// Makes the column of figures beside a tile.
Ref<TextContainer> makeColumn(Sprite* spParent, QList<EventFigure> figures, bool bIsBold = false)
{
    constexpr double Width = 160;
    for (EventFigure& figure : figures)
        figure.bIsValueBold = bIsBold;
    const auto column = make<TextContainer>(spParent, figures);
    column->setSize(Width);
    return column;
}

} // namespace

void SimpleRewardEventContainer::buildContent()
{
    QList<EventFigure> figures;
    for (const Value& field : eventValue(u"fields"_s).values())
        figures.append(EventFigure::fromField(field));
    if (figures.isEmpty())
        return;
    const auto column = make<TextContainer>(this, figures);
    column->setSize(std::round(_width / 2));
    addRow({column});
}

void SimpleRewardEventContainer::placeButtons(GUIElement* jump, GUIElement* collect)
{
    jump->move(Margin, below());
    collect->move(_width - Margin - collect->width(), below());
    endAt(below() + collect->height());
}

double TafRewardedEventContainer::nTextWidth() const
{
    constexpr double SideMargin = 24;
    const bool bHasTile = sName() != u"taf_event_rewarded2";
    return bHasTile ? nStandardWidth() - 2 * SideMargin : SimpleEventContainer::nTextWidth();
}

void TafRewardedEventContainer::buildContent()
{
    constexpr double TileWidth = 130, TileHeight = 148;
    QList<EventFigure> figures;
    Ref<GUIElement> tile;
    // The event's name ends with the career level that the friend has reached.
    if (sName() == u"taf_event_rewarded17") {
        const Ref<Data_reward> pack = make<Data_reward>();
        pack->reward_type = u"boosterpack"_s;
        pack->v_dataEntity = newRecord<Data_boosterpack>(Value::record(
            {{u"type"_s, u"standard"}, {u"boosterpack_name"_s, u"standard_rare"}, {u"rarity"_s, u"rare"}}));
        figures = {
            {.sCaption = GLocale::getLang(u"label_reward"_s), .sValue = GLocale::getLang(u"label_pack_standard"_s)}};
        tile = makeRewardTile(this, *pack);
    } else if (sName() == u"taf_event_rewarded25") {
        // The first figure says "Squad spot", and names the friend's club, which has brought it.
        figures = {
            {.sCaption = GLocale::getLang(u"label_card_squad_spot_long"_s), .sValue = eventValue(u"club"_s).toText()},
            stars(u"label_reward"_s, eventValue(u"stars"_s), UtilsColor::COLOR_TEXT_GREEN)};
        const Ref<GUILeagueAwardImage> award = makeAwardTile(this, TileWidth, TileHeight);
        award->setAwardImageToLoad(u"images/taf_event_reward.swf"_s);
        tile = award;
    } else {
        // The text says it all.
        return;
    }
    addRow({makeColumn(this, figures), tile});
}

void CupsWonEventContainer::buildContent()
{
    const Ref<Data_reward> first = rewards().isEmpty() ? nullptr : rewards().first();
    QList<EventFigure> figures;
    std::vector<GUIElement*> row;
    if (sName() == u"league_champion") {
        figures = {money(u"label_seasonbonus"_s, eventValue(u"mon_champ_bonus"_s)),
                   money(u"label_climbbonus"_s, eventValue(u"mon_asc_bonus"_s))};
        if (const Value oBonus = eventValue(u"xp_champ_bonus"_s); !oBonus.isNone())
            figures.append(
                {.sCaption = GLocale::getLang(u"label_xpbonus"_s),
                 .sValue = GLocale::getLang(u"label_perplayer_value"_s, Value::record({{u"0"_s, oBonus.toText()}}))});
    } else if (sName() == u"trophy_won_cup") {
        if (first)
            figures = {money(u"label_reward"_s, first->amount)};
    } else if (sName() == u"1on1_extra_win") {
        if (first && first->v_dataEntity)
            figures = {{.sCaption = GLocale::getLang(u"label_reward_amount_bracket"_s,
                                                     Value::record({{u"0"_s, first->amount}})),
                        .sValue = RewardView::value(*first)}};
    } else {
        // The masters bring money and stars. The event has the stars under the key "1".
        figures = {money(u"label_reward"_s, eventValue(u"currency"_s)),
                   stars(u"label_reward_stars"_s, eventValue(u"1"_s), UtilsColor::COLOR_GOLD)};
    }
    if (!figures.isEmpty())
        row.push_back(makeColumn(this, figures, sName() == u"1on1_extra_win"));
    Ref<GUIElement> tile = makeTrophyTile(this, rewards());
    if (!tile && sName() == u"1on1_extra_win" && first && first->v_dataEntity)
        tile = makeRewardTile(this, *first);
    if (tile)
        row.push_back(tile);
    if (!row.empty())
        addRow(row);
}

void TrophyEventContainer::buildHeader()
{
    constexpr double Width = 120, Height = 145, Radius = 7;
    addText(getEventText(), makeTrophyTile(this, rewards(), {Width, Height}, Rounding(Radius, Radius, Radius, Radius)));
}

QString TrophyEventContainer::getEventText() const { return GLocale::getLang(u"text_"_s + sName()); }
