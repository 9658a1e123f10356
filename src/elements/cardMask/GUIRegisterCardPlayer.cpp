/*
 * Keeps the footballer's record for a card tab and decides whether the view of a card just played
 * outlives new data: setData() lets it stay only for news of the same footballer while the
 * server's answer is coming in. leaveOnly() and showBoth() switch between one box and two.
 */
#include "elements/cardMask/GUIRegisterCardPlayer.h"

#include "core/storage/Settings.h"
#include "core/util/UtilsColor.h"
#include "elements/cardMask/GUICardMaskFooter.h"
#include "game/records/DataPlayer.h"
#include "game/rules/UtilsPlayerCard.h"
#include "look/panels/GUI_KQ_Content.h"
#include "runtime/time/Tween.h"

void GUIRegisterCardPlayer::setData(const Value& oData)
{
    GUICardMaskRegisterCard::setData(oData);
    // The base class's setData() has run by now, with the former record still in _dataPlayer. If
    // either record is null, the new one doesn't count as news of the same footballer.
    const Ref<Data_player> before = std::exchange(_dataPlayer, oData.toObject<Data_player>());
    _bIsNewsOfSame = before && _dataPlayer && before->player_id == _dataPlayer->player_id;
    _bShowsPlayed = _bShowsPlayed && _bIsAnswerComing && _bIsNewsOfSame;
}

void GUIRegisterCardPlayer::leave()
{
    _bShowsPlayed = false;
    GUICardMaskRegisterCard::leave();
}

void GUIRegisterCardPlayer::onCardAppliedOnServer(const Value&)
{
    // The server's answer also brings news of the footballer, which setData() gets right after this call. For a moment
    // news don't end what the tab shows of the played card.
    constexpr double Moment = 0.1;
    _bShowsPlayed = _bIsAnswerComing = true;
    delayedCall(Moment, {this, &GUIRegisterCardPlayer::endAnswer});
}

void GUIRegisterCardPlayer::leaveOnly(GUIElement* boxBefore, GUIElement* boxAfter)
{
    // When animated, the first box fades out for 0.5 seconds, then the second slides to the middle
    // until 1.0.
    const double nSeconds = _bIsNewsOfSame && Settings::ANIMATIONS_ON() ? 0.5 : 0;
    tween(boxBefore, nSeconds, {TweenTo::alpha(0)});
    tween(boxAfter, nSeconds, {TweenTo::x((dataContainer()->width() - boxAfter->width()) / 2)}, {.delay = nSeconds});
}

void GUIRegisterCardPlayer::showBoth(GUIElement* boxBefore, GUIElement* boxAfter, double x)
{
    // A tween still running from leaveOnly() would go on changing what is reset here.
    stopTweens(boxBefore);
    stopTweens(boxAfter);
    boxBefore->alpha(1);
    boxAfter->move(x);
}

Value GUIRegisterCardPlayer::getDataToApplyCard() const
{
    Value oPlay = GUICardMaskRegisterCard::getDataToApplyCard();
    oPlay.set(u"playerId"_s, _dataPlayer->player_id);
    return oPlay;
}

QString GUIRegisterCardPlayer::getCardCategory() const { return u"player"_s; }

// Needs _dataPlayer to be set. At 0 seconds left, it resets the footer and returns false.
bool GUIRegisterCardPlayer::showCooldown(const QString& sCooldownContext)
{
    const int nSeconds = UtilsPlayerCard::getRemainingCooldown(sCooldownContext, *_dataPlayer);
    if (nSeconds > 0)
        footer()->setStatus(UtilsColor::COLOR_STATUS_BAR_RED, u"icons/hourglass.swf"_s, u"label_cooldown_caps"_s,
                            nSeconds);
    else
        footer()->resetStatus();
    return nSeconds > 0;
}
