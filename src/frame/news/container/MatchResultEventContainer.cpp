#include "frame/news/container/MatchResultEventContainer.h"

#include "core/datas/DataVect.h"
#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "elements/league/GUILeagueAwardImage.h"
#include "elements/player/portrait/GUIPlayerPortrait.h"
#include "elements/scoreBoard/GUIVersusScoreMatches.h"
#include "frame/news/container/AwardTile.h"
#include "frame/news/container/TextContainer.h"
#include "frame/rewards/RewardView.h"
#include "game/records/DataCard.h"
#include "game/records/DataMatch.h"
#include "game/records/DataNews.h"
#include "game/records/DataOneOnOne.h"
#include "game/records/DataPlayer.h"
#include "game/records/DataReward.h"
#include "game/records/DataShop.h"
#include "game/rules/UtilsPlayer.h"
#include "game/stores/ConstantDataStorage.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUISavingBar.h"
#include "look/controls/GUI_KQ_Button.h"

#include <numbers>

namespace {

constexpr double TileWidth = 130, TileHeight = 148;

// Turns a one-on-one's reward into a usual one, so that it is shown like all others.
Ref<Data_reward> plainReward(const Data_club_torvel_1on1_reward_item& item)
{
    const QString& sType = item.v_torvel_1on1_reward_item_type;
    const Ref<Data_reward> reward = make<Data_reward>();
    reward->reward_type = sType == u"booster"   ? u"boosterpack"_s
                          : sType == u"premium" ? u"premium_account"_s
                          : sType == u"sponsor" ? u"money"_s
                                                : sType;
    reward->amount = item.amount;
    reward->v_dataEntity = item.v_dataEntity;
    if (sType == u"card")
        reward->v_dataEntity = ConstantDataStorage::dataVectCards()->getElementById(Data_card::DATA_ID, item.fid);
    else if (sType == u"premium")
        reward->v_dataEntity = newRecord<Data_premium_account>(Value::record({{u"days"_s, item.amount}}));
    return reward;
}

QString textOf(const QString& sKey, const Value& o0 = {})
{
    return GLocale::getLang(sKey, Value::record({{u"0"_s, o0}}));
}

Ref<GUIElement> makePlayerTile(Sprite* spParent, const Data_player& player)
{
    constexpr double Radius = 5;
    const Ref<GUILeagueAwardImage> tile = makeAwardTile(spParent, TileWidth, TileHeight);
    GUIPlayerPortrait::framed(tile, {0, 0, TileWidth, TileHeight}, Radius)
        ->setData(player.v_large_pic_url, UtilsPlayer::getJerseyColorByPlayer(player));
    return tile;
}

// How a reward is shown: a figure, and perhaps a tile beside it.
struct RewardParts {
    EventFigure figure;
    Ref<GUIElement> tile;
};

RewardParts matchPoints(Sprite* spParent, const Data_club_torvel_1on1_reward_item& item)
{
    const QString sIcon = u"icons/match_point.swf"_s;
    const Ref<GUILeagueAwardImage> tile = makeAwardTile(spParent, TileWidth, TileHeight);
    tile->imgAward()->styleGUIImage()->tint(UtilsColor::COLOR_GRAY_DARK);
    tile->setAwardImageToLoad(sIcon);
    return {{.sCaption = textOf(u"label_reward"_s), .sValue = QString::number(item.amount), .sIcon = sIcon}, tile};
}

// Shows a footballer who has become better.
RewardParts skillUp(Sprite* spParent, const Data_club_torvel_1on1_reward_item& item)
{
    const Ref<Data_player> player = DataStorage::dataVectPlayer()->getElementById<Data_player>(item.fid);
    return {{.sCaption = textOf(u"label_"_s + item.v_torvel_1on1_reward_item_context + u"_plusx"_s, item.amount),
             .sValue = player ? player->surname : QString()},
            player ? makePlayerTile(spParent, *player) : nullptr};
}

RewardParts usualReward(Sprite* spParent, const Data_reward& reward)
{
    EventFigure figure = {.sCaption = RewardView::label(reward), .sValue = RewardView::value(reward)};
    if (reward.reward_type == u"stars")
        figure.sIcon = u"icons/header_star.swf"_s;
    return {figure, makeRewardTile(spParent, reward)};
}

RewardParts partsOf(Sprite* spParent, const Data_reward& reward)
{
    // Only the reward of a one-on-one has such an item, with a type of its own.
    const auto* item = as<Data_club_torvel_1on1_reward_item>(reward.v_dataEntity);
    if (!item)
        return usualReward(spParent, reward);
    const QString& sType = item->v_torvel_1on1_reward_item_type;
    if (sType == u"matchpoints")
        return matchPoints(spParent, *item);
    if (sType == u"skillup")
        return skillUp(spParent, *item);
    RewardParts parts = usualReward(spParent, *plainReward(*item));
    if (sType == u"sponsor")
        parts.figure.sCaption = textOf(u"label_sponsor_specialbonus"_s);
    return parts;
}

} // namespace

bool MatchResultEventContainer::bIsClubMatch() const { return sName().startsWith(u"match_"); }
bool MatchResultEventContainer::bIsTopPerformance() const { return sName().startsWith(u"event_top"); }

void MatchResultEventContainer::buildContent()
{
    if (!bIsTopPerformance() && as<Data_match>(event().dataEntity))
        addScoreBoard();
    if (bIsClubMatch()) {
        if (eventValue(u"visitors"_s).toUInt() > 0)
            addVisitors();
        addFigures();
    } else {
        addFirstReward();
    }
}

void MatchResultEventContainer::addScoreBoard()
{
    constexpr double Height = 120;
    addLine(Gap / 2);
    const auto board = make<GUIVersusScoreMatchesStatic>(this);
    board->setSize(_width, Height);
    board->setMatch(as<Data_match>(event().dataEntity));
    addRow({board});
}

void MatchResultEventContainer::addVisitors()
{
    constexpr double Height = 94, Side = 40, PercentWidth = 44, BarHeight = 14, BarY = 26, TextY = 56, Arrow = 10;
    // The panel hangs down from the score board.
    const double y = below(0);
    Pen(ShapePool::getShape(this))
        .drawRoundRect(0, y, _width, Height, Rounding(0, 0, 3, 3), UtilsColor::COLOR_GRAY_LIGHT);
    const auto bar = make<GUISavingBar>(this);
    bar->styleGUI_KQ_ValueBar()->bAdjustColorByValue = false;
    bar->styleGUISavingBar()->colorGradDesrValueTop = {{0xA0C09B, 0x749E70}, {1, 1}, {0, 255}, std::numbers::pi / 2};
    bar->styleGUISavingBar()->colorGradDesrValueBottom = {{0xD6EBCF, 0x93C588}, {1, 1}, {0, 255}, std::numbers::pi / 2};
    bar->setSize(_width - 2 * Side - PercentWidth, BarHeight);
    bar->move(Side, y + BarY);
    const int nUtilization = eventValue(u"utilization"_s).toInt();
    bar->setValue(nUtilization);
    makeText(this, {_width - Side - PercentWidth, y + BarY - 2, PercentWidth, BarHeight + 4}, greyText().right())
        ->setText(QString::number(nUtilization) + u'%');

    const QString sVisitors = Conversion::number(eventValue(u"visitors"_s).toNumber());
    const auto text = makeText(this, {0, y + TextY}, colorText(UtilsColor::COLOR_TEXT_LIGHTGREY).large(),
                               u"label_amountvisitor"_s, Value::record({{u"0"_s, sVisitors}}));
    const int nTendency = eventValue(u"visitors_tendency"_s).toInt();
    const double nArrow = nTendency == 0 ? 0 : 2 * Arrow;
    text->move((_width - text->textWidth() - nArrow) / 2, Unset, Rounded);
    if (nTendency != 0) {
        const auto arrow = make<GUIImage>(this);
        arrow->styleGUIImage()->bImageCentered = true;
        arrow->setSize(Arrow, Arrow);
        arrow->move(text->x() + text->textWidth() + Arrow, y + TextY + 2, Rounded);
        arrow->loadImage(nTendency > 0 ? u"icons/staff_arrow_green.swf"_s : u"icons/staff_arrow_red.swf"_s);
    }
    endAt(y + Height);
}

void MatchResultEventContainer::addFigures()
{
    const auto* match = as<Data_match>(event().dataEntity);
    const bool bIsLeague = match && match->match_type == u"league";
    QList<EventFigure> figures;
    for (const Value& field : eventValue(u"fields"_s).values()) {
        const bool bIsIncome = field[u"label"_s].toText().startsWith(u"label_income");
        // A figure of 0 is left out. Only a league match shows it, unless it is an income.
        const bool bShowsZero = bIsLeague && !bIsIncome;
        if (bShowsZero || field[u"value"_s].toNumber() != 0)
            figures.append(EventFigure::fromField(field));
    }
    std::vector<GUIElement*> row;
    if (!figures.isEmpty()) {
        row.push_back(make<TextContainer>(this, figures));
        row.front()->setSize(std::round(_width / 2));
    }
    const Ref<GUILeagueAwardImage> trophy = makeTrophyTile(this, rewards());
    if (trophy)
        row.push_back(trophy);
    if (!row.empty())
        addRow(row);
}

void MatchResultEventContainer::addFirstReward()
{
    QList<EventFigure> figures;
    Ref<GUIElement> tile;
    if (!rewards().isEmpty()) {
        const RewardParts reward = partsOf(this, *rewards().first());
        figures.append(reward.figure);
        tile = reward.tile;
    }
    if (!bIsTopPerformance() && !eventValue(u"ladder_points"_s).isNone())
        figures.append(
            {.sCaption = textOf(u"label_points_ladder"_s), .sValue = eventValue(u"ladder_points"_s).toText()});
    if (figures.isEmpty())
        return;
    const auto column = make<TextContainer>(this, figures);
    column->setSize(std::round(_width / 2) - 2 * Margin);
    if (tile)
        addRow({column, tile});
    else
        addRow({column});
}

bool MatchResultEventContainer::bHasCollect() const
{
    return bIsInBubble() && (bIsClubMatch() || !rewards().isEmpty());
}

void MatchResultEventContainer::buildButtons()
{
    SimpleEventContainer::buildButtons();
    // After most matches there is nothing to collect. The button then only says that the player has read the result.
    if (btnCollect() && rewards().isEmpty())
        btnCollect()->setLocaLabel(u"label_ok_caps"_s);
}

void MatchResultEventContainer::onJump()
{
    if (btnCollect() && btnCollect()->bEnabled())
        collect();
    SimpleEventContainer::onJump();
}
