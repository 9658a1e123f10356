/*
 * Draws two mirrored sides around a middle column of four texts, and later changes only what they
 * show. setData() keeps the club of each side, which setPlayerActor() needs for the shirt, so a
 * face can appear only once the match is set. Score and clock come separately, through setScores()
 * and updateMatchTime(). onMatchDataReset() empties the texts and drops the clubs, which leaves
 * the silhouettes until the next match is set.
 */
#include "views/games/screens/liveticker/GUILivetickerResults.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "core/util/UtilsColor.h"
#include "elements/avatar/GUIAvatar.h"
#include "elements/player/portrait/GUIFadablePlayerPortrait.h"
#include "game/match/MatchTimeState.h"
#include "game/records/DataClub.h"
#include "game/records/DataMatch.h"
#include "game/records/DataPlayer.h"
#include "game/rules/Rules.h"
#include "game/rules/UtilsLoca.h"
#include "game/rules/UtilsMatches.h"
#include "game/rules/UtilsPlayer.h"

#include <numbers>

namespace {

constexpr double Edge = 10, PortraitWidth = 96, PortraitHeight = 92, AvatarSize = 48;
// Names the values of bHome: Home goes with index 0 of _sides, !Home with index 1.
constexpr bool Home = true;

// Returns the language key of the match's phase. It is a null string in normal playing time, when the clock is enough,
// and before line-ups can be set, when there is nothing to say yet.
QString phaseOf(const MatchTimeState& timeState)
{
    using Match = KQ_Const_Match;
    // The first check that holds wins, so their order matters. Injury time is asked before the
    // switch and so hides the state that goes on beneath it, such as an overtime.
    if (timeState.isOver())
        return u"label_gameover"_s;
    if (timeState.isInPreparation())
        return u"label_lineup_countdown"_s;
    if (timeState.isWaitingForMatchStart())
        return u"label_matchstart_caps"_s;
    if (timeState.isInjuryTime())
        return u"label_stoppage_time"_s;
    switch (timeState.timeStateData().gameState) {
    case Match::STATE_HALFTIME:
        return u"label_halftime"_s;
    case Match::STATE_OVERTIME_WARMUP:
        return u"label_warmup"_s;
    case Match::STATE_OVERTIME:
        return u"label_extension"_s;
    case Match::STATE_PENALTY:
        return u"label_penalty_shootout"_s;
    default:
        return {};
    }
}

} // namespace

void GUILivetickerResults::build()
{
    constexpr double TypeY = 10, ScoreY = 42, TimeY = 92, PhaseY = 112, ScoreSize = 40;
    buildSide(Home);
    buildSide(!Home);
    // The middle column lies between the portraits: x is 10 + 96 = 106, so w is the full width
    // less 212.
    const double x = Edge + PortraitWidth, w = _width - 2 * x;
    _txtType = makeText(getContent(), {x, TypeY, w}, greyText().bold().center());
    // The score is narrower by 48 at each end, because the logos stand in the column at this
    // height.
    _txtScore = makeText(getContent(), {x + AvatarSize, ScoreY, w - 2 * AvatarSize}, greyText().bold().center());
    // No size class is as large.
    _txtScore->setTextSize(int(ScoreSize));
    _txtTime = makeText(getContent(), {x, TimeY, w}, greyText().large().bold().center());
    _txtPhase = makeText(getContent(), {x, PhaseY, w}, greyText().small().center());
}

void GUILivetickerResults::buildSide(bool bHome)
{
    constexpr double Top = 8, Gap = 8, AvatarY = 36, NobodyEdge = 16;
    Side& side = _sides[bHome ? 0 : 1];
    // Places an element at this distance from the outer edge of its side.
    const auto place = [&](GUIElement* element, double nInset, double y) {
        // The away side counts from the right and takes off the element's own width, so setSize()
        // has to come before place(). An inset of 10 with a width of 96 gives _width - 106.
        element->move(bHome ? nInset : _width - nInset - element->width(), y);
    };
    // The portrait has a darker ground, since a white shirt could not be seen on the white panel.
    const double xGround = bHome ? Edge : _width - Edge - PortraitWidth;
    // Drawn on this element itself, so that it lies beneath the silhouette and the portrait, which
    // are in the content.
    Pen(this).drawRoundRect(xGround, Top, PortraitWidth, PortraitHeight, Rounding(4, 4, 4, 4),
                            ColorGradientDescriptor{{0xDCE6EA, 0xB4C6CE}, {1, 1}, {0, 255}, std::numbers::pi / 2});
    side.imgNobody = make<GUIImage>(getContent());
    side.imgNobody->styleGUIImage()->bImageCentered = true;
    side.imgNobody->styleGUIImage()->nTimeFadeIn = 0;
    side.imgNobody->setSize(PortraitWidth - 2 * NobodyEdge, PortraitHeight - 2 * NobodyEdge);
    place(side.imgNobody, Edge + NobodyEdge, Top + NobodyEdge);
    side.imgNobody->loadImage(u"shirt/players_silhouette.swf"_s);
    side.portrait = make<GUIFadablePlayerPortrait>(getContent());
    side.portrait->setSize(PortraitWidth, PortraitHeight);
    place(side.portrait, Edge, Top);
    // The silhouette stands here until setPlayerActor() has a face, and from then on that method
    // switches the two together.
    side.portrait->hide();
    // Without a line around it a white shirt would run into the panel.
    Pen frame(ShapePool::getShape(getContent()));
    frame.lineStyle(1, 0xB4C6CE);
    frame.drawRoundRect(xGround, Top, PortraitWidth, PortraitHeight, Rounding(4, 4, 4, 4));
    side.avatar = make<GUIAvatar>(getContent());
    side.avatar->setSize(AvatarSize, AvatarSize);
    place(side.avatar, Edge + PortraitWidth + Gap, AvatarY);
    side.avatar->bHasJumpLink(true);
    // The portrait's width with Edge on both sides, 96 + 20 = 116, which centres the name beneath
    // the portrait.
    const double nName = PortraitWidth + 2 * Edge;
    side.txtPlayer = makeText(getContent(), {bHome ? 0 : _width - nName, Top + PortraitHeight + Gap, nName},
                              greyText().small().bold().center());
}

void GUILivetickerResults::setData(const Data_v_liveticker_match& ticker)
{
    // The match has to be there, as it is read unchecked. LiveTickerController takes no row
    // without one.
    const Data_match& match = *ticker.dMatch;
    _txtType->setText(UtilsLoca::getMatchTypeLocaString(match.match_type, match.v_licenced_match != 0));
    constexpr bool Animated = true;
    for (const bool bHome : {Home, !Home}) {
        Side& side = _sides[bHome ? 0 : 1];
        side.avatar->setData(Data_v_avatar::createFromMatchData(match, bHome));
        side.avatar->show();
        side.club = (bHome ? ticker.oHome : ticker.oAway)->dClub;
        // Comes after the club is set and removes the footballer shown before, at once and without
        // a fade.
        setPlayerActor(bHome, nullptr, !Animated);
    }
}

void GUILivetickerResults::setScores(const QString& sHome, const QString& sAway)
{
    // A side without a score gets a dash, so "2" and an empty string are shown as 2 and -.
    const auto shown = [](const QString& sGoals) { return sGoals.isEmpty() ? u"-"_s : sGoals; };
    _txtScore->setLocaText(u"label_gameresult"_s, Value::record({{u"0"_s, shown(sHome)}, {u"1"_s, shown(sAway)}}));
}

void GUILivetickerResults::updateMatchTime(const MatchTimeState& timeState)
{
    const QString sKey = phaseOf(timeState);
    const QString sPhase = sKey.isEmpty() ? QString() : GLocale::getLang(sKey);
    const bool bHasClock = !timeState.isOver() && !timeState.isWaitingForPreparation();
    // Without a clock the phase moves up into the time's text, so it is left out here and not told
    // twice.
    _txtPhase->setText(bHasClock ? sPhase : QString());
    // After the match the phase, "over", takes the clock's place. Before line-ups can be set, the place stays empty.
    if (!bHasClock) {
        // The last clock may have left its red behind.
        _txtTime->setColor(UtilsColor::COLOR_TEXT_DARKGREY_REGULAR);
        return _txtTime->setText(sPhase);
    }
    const KQ_Struct_MatchClock clock = timeState.getGameClock(UtilsColor::COLOR_TEXT_DARKGREY_REGULAR);
    // The clock's red is made for dark ground, so it is exchanged for another one.
    const bool bIsRed = clock.nColor == int(UtilsColor::COLOR_TEXT_RED_ON_DARK_GROUND);
    _txtTime->setColor(bIsRed ? UtilsColor::COLOR_RED : Rgb(clock.nColor));
    // Minutes "07" and seconds "05" give 07:05. Injury time puts this behind the minute reached
    // and drops the hours; otherwise the hours go in front, if there are any.
    const QString sTime = clock.sMin + u':' + clock.sSec;
    if (timeState.isInjuryTime())
        _txtTime->setText(UtilsMatches::convertTime(timeState.timeStateData().nMinutes) + u":00 + "_s + sTime);
    else
        _txtTime->setText(clock.sHrs.isEmpty() ? sTime : clock.sHrs + u':' + sTime);
}

void GUILivetickerResults::setPlayerActor(bool bHome, const Data_v_player_master* player, bool bAnimated)
{
    const Side& side = _sides[bHome ? 0 : 1];
    side.txtPlayer->setText(player ? UtilsPlayer::getName(*player, UtilsPlayer::WithoutNickname) : QString());
    // Has to follow setText(), since the size depends on the new name.
    side.txtPlayer->fitTextSize(StyleGUIText::getTextSize(StyleGUIText::STD_S));
    // Without a footballer the portrait is hidden, and its shirt with it.
    const QString sFace = player && side.club ? GUIPlayerPortrait::faceOf(player->v_pic_url) : QString();
    // Asks whether the portrait is visible before the next line changes that: after a silhouette
    // there is no old face to fade from, so the new one appears at once.
    side.portrait->fadeFace(sFace, bAnimated && side.portrait->bIsVisible());
    side.portrait->bIsVisible(!sFace.isEmpty());
    side.imgNobody->bIsVisible(sFace.isEmpty());
    // A visible portrait means that sFace is not empty, and so that both player and club are set.
    // That is why they can be read here without another check.
    if (side.portrait->bIsVisible())
        side.portrait->setShirtData(
            UtilsPlayer::getJerseyColorByClub(*side.club, player->position == Rules::POSITION_KEP, bHome));
}

void GUILivetickerResults::onMatchDataReset()
{
    for (const Ref<GUIText>& text : {_txtType, _txtScore, _txtTime, _txtPhase})
        text->setText();
    for (Side& side : _sides) {
        side.txtPlayer->setText();
        side.portrait->hide();
        side.imgNobody->show();
        side.avatar->hide();
        // Until setData() brings a new club, a footballer who is told gets his name but no face,
        // so he is never seen in the last match's shirt.
        side.club = nullptr;
    }
}
