#include "views/games/elements/lineup/GUIHalftimeSlot.h"

#include "core/events/ElementMouseEvent.h"
#include "core/message/ComponentMessenger.h"
#include "elements/cardMask/GUICardMaskManager.h"
#include "game/messages/CardMaskMessage.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/rules/SecondsLeft.h"
#include "game/rules/UtilsCard.h"
#include "game/rules/UtilsMatches.h"

void GUIHalftimeSlot::init()
{
    GUICardPreviewSlot::init();
    styleGUICardPreviewSlot()->bDisableMouseOnDisable = true;
}

void GUIHalftimeSlot::build()
{
    GUICardPreviewSlot::build();
    addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIHalftimeSlot::onCard});
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventMatch::TYPE,
                                                        {this, &GUIHalftimeSlot::onMatch});
}

void GUIHalftimeSlot::setSide(const MatchSide& side, bool bIsAhead)
{
    _side = side;
    _bIsAhead = bIsAhead;
    const qint64 nCardId = nCard();
    if (bCanBeChosen())
        updateSlot(nCardId, Enabled, nCardId <= 0 ? u"icons/cardslot.swf"_s : QString());
    else if (bIsSecret() && bHasCard())
        setUnknown();
    else if (!bIsSecret() && nCardId > 0 && UtilsCard::getCard(nCardId))
        updateSlot(nCardId, !Enabled);
    else
        setEmpty();
}

bool GUIHalftimeSlot::bCanBeChosen() const
{
    const Data_match& match = *_side.match;
    const bool bIsTooLate = secondsLeft(UtilsMatches::getCardDeadline(match)) <= 0;
    return _side.bIsUser && !bIsTooLate && (_bIsAhead || match.v_card_setting_possible);
}

bool GUIHalftimeSlot::bIsSecret() const
{
    return !_side.bIsUser && !_side.match->v_show_opponent_card && !_side.bIsOver();
}

bool GUIHalftimeSlot::bHasCard() const
{
    // The match's row can tell that a card is set without naming it.
    const Data_match& match = *_side.match;
    return nCard() > 0 || (_side.bIsHome ? match.v_is_card_set_club_1 : match.v_is_card_set_club_2) != 0;
}

qint64 GUIHalftimeSlot::nSecondsToSet() const
{
    constexpr qint64 Day = 24 * 60 * 60;
    // The deadline lies some time after the kick-off. The time before the kick-off in which cards can be set is longer
    // than a day by as much.
    const qint64 nKickoff = _side.match->gmt_time, nDeadline = UtilsMatches::getCardDeadline(*_side.match);
    const bool bIsLastDay = secondsLeft(nKickoff - Day - (nDeadline - nKickoff)) < 0;
    return bIsLastDay && UtilsMatches::bCanSetCard(*_side.match) ? secondsLeft(nDeadline) : 0;
}

// Returns the card that the side plays; 0 for none or an unknown one.
qint64 GUIHalftimeSlot::nCard() const
{
    const qint64 nInLineUp = _side.formation ? _side.formation->card_id : 0;
    // A line-up from a preset has no card. The match's row knows that of the player's own side, too.
    if (nInLineUp <= 0 && _side.bIsUser)
        return _side.match->v_user_played_card;
    return nInLineUp;
}

void GUIHalftimeSlot::onCard()
{
    if (!bCanBeChosen())
        return;
    GUICardMaskManager::getInstance()->triggerMask(u"halftime"_s, _side.match->match_id);
    // Opening the mask ends a visit, and this element may have ended with it.
    if (bIsDestroyed())
        return;
    // The listener must hear of the card before the mask itself, which then closes and forgets all listeners.
    constexpr int AheadOfMask = 1;
    if (ComponentMessenger* const mask = GUICardMaskManager::getInstance()->currentComponentMessenger())
        mask->addEventListener(CardMaskMessage::CARD_APPLIED_SUCCESSFULLY, {this, &GUIHalftimeSlot::onCardApplied},
                               AheadOfMask);
}

void GUIHalftimeSlot::onCardApplied(const ComponentMessageEvent& message)
{
    const Value& card = message.data();
    if (card[u"requestData"_s][u"matchId"_s].toUInt() != _side.match->match_id)
        return;
    _side.match->v_user_played_card = card[u"cardId"_s].toUInt();
    updateFromMatch();
}

// Takes over news of the match: the card may have been chosen elsewhere, or the other side's may be revealed now.
void GUIHalftimeSlot::onMatch(const GameNotificationEventMatch& event)
{
    if (_side.match && event.dataMatch()->match_id == _side.match->match_id)
        updateFromMatch();
}

void GUIHalftimeSlot::updateFromMatch()
{
    // The line-up's card goes before that of the match, so it must not be an old one.
    if (_side.formation && bCanBeChosen())
        _side.formation->card_id = _side.match->v_user_played_card;
    refresh();
    dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this));
}
