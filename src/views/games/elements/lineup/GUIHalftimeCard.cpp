#include "views/games/elements/lineup/GUIHalftimeCard.h"

#include "core/events/ElementEvent.h"
#include "core/events/ElementMouseEvent.h"
#include "core/message/ComponentMessenger.h"
#include "core/timer/RemoteServiceTime.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "core/util/UtilsColor.h"
#include "elements/cardMask/GUICardMaskManager.h"
#include "game/messages/CardMaskMessage.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataCard.h"
#include "game/rules/SecondsLeft.h"
#include "game/rules/UtilsCard.h"
#include "game/rules/UtilsMatches.h"
#include "look/controls/GUITextCounter.h"
#include "look/controls/card/GUICardPreviewSlot.h"

static constexpr bool Enabled = true;

void GUIHalftimeCard::build()
{
    constexpr double Gap = 16, StatusY = 22;
    _slot = make<GUICardPreviewSlot>(getContent());
    _slot->setSize();
    _slot->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIHalftimeCard::onCard});
    const double x = _slot->width() + Gap, w = _width - x;

    makeText(getContent(), {x, 2, w}, greyText().bold(), u"unique_halftimeaction"_s);

    _txtStatus = makeText(getContent(), {x, StatusY, w}, noteText());

    _countdown = make<GUITextCounter>(getContent());
    _countdown->styleGUIText()->nColor = UtilsColor::COLOR_RED;
    _countdown->styleGUIText()->nIdFormat = StyleGUIText::STD_S;
    _countdown->styleGUITextCounter()->sDayVisualizationType = StyleGUITextCounter::FULL_TIME;
    _countdown->setSize(w, 20);
    _countdown->move(x, StatusY);
    _countdown->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUIHalftimeCard::onDeadline});
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventMatch::TYPE,
                                                        {this, &GUIHalftimeCard::onMatch});
}

void GUIHalftimeCard::setData(const MatchSide& side)
{
    _side = side;
    _txtStatus->setText();
    _countdown->stopCounter();
    if (side.bIsUser)
        showOwn();
    else
        showOther();
}

bool GUIHalftimeCard::bCanBeChosen() const { return _side.bIsUser && UtilsMatches::bCanSetCard(*_side.match); }

// Returns the card that the side plays; 0 for none or an unknown one.
qint64 GUIHalftimeCard::nCardOfSide() const
{
    const qint64 nInLineUp = _side.formation ? _side.formation->card_id : 0;
    // A line-up from a preset has no card. The match's row knows that of the player's own side, too.
    if (nInLineUp <= 0 && _side.bIsUser)
        return _side.match->v_user_played_card;
    return nInLineUp;
}

void GUIHalftimeCard::showOwn()
{
    const qint64 nCardId = nCardOfSide();
    if (!bCanBeChosen())
        return showPlayed(nCardId);
    _slot->updateSlot(nCardId, Enabled, nCardId <= 0 ? u"icons/cardslot.swf"_s : QString());
    startCountdown();
}

void GUIHalftimeCard::showPlayed(qint64 nCardId)
{
    const Data_card* card = nCardId > 0 ? UtilsCard::getCard(nCardId) : nullptr;
    if (card)
        _slot->updateSlot(nCardId, !Enabled);
    else
        _slot->setEmpty();
    _txtStatus->setText(GLocale::getLang(card ? u"label_card_"_s + card->name + u"_short"_s : u"text_nocardinfo"_s));
}

void GUIHalftimeCard::showOther()
{
    const Data_match& match = *_side.match;
    const qint64 nCardId = nCardOfSide();
    const bool bIsRevealed = match.v_show_opponent_card != 0 || _side.bIsOver();
    if (bIsRevealed)
        return showPlayed(nCardId);
    // The match's row can tell that a card is set without naming it.
    const bool bIsSet = nCardId > 0 || (_side.bIsHome ? match.v_is_card_set_club_1 : match.v_is_card_set_club_2) != 0;
    if (bIsSet)
        _slot->setUnknown();
    else
        _slot->setEmpty();
    _txtStatus->setText(GLocale::getLang(bIsSet ? u"text_halftimehidden"_s : u"text_halftimenocard"_s));
}

// Starts the countdown to the deadline, which lies some time after the kick-off. It begins a day before the kick-off,
// and earlier by that same time.
void GUIHalftimeCard::startCountdown()
{
    constexpr qint64 Day = 24 * 60 * 60;
    const qint64 nKickoff = _side.match->gmt_time, nDeadline = UtilsMatches::getCardDeadline(*_side.match);
    const qint64 nAfterKickoff = nDeadline - nKickoff;
    if (secondsLeft(nKickoff - Day - nAfterKickoff) >= 0)
        return;
    // The time itself stands below the text.
    _txtStatus->setText(GLocale::getLang(u"label_actioncardcountdown"_s, Value::record({{u"counter"_s, u""_s}})));
    _countdown->move(_txtStatus->x(), _txtStatus->y() + _txtStatus->textHeight() + 2, Rounded);
    _countdown->startCounter(qint32(secondsLeft(nDeadline)));
}

void GUIHalftimeCard::onDeadline()
{
    _countdown->stopCounter();
    _txtStatus->setText();
    showOwn();
}

void GUIHalftimeCard::onCard()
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
        mask->addEventListener(CardMaskMessage::CARD_APPLIED_SUCCESSFULLY, {this, &GUIHalftimeCard::onCardApplied},
                               AheadOfMask);
}

void GUIHalftimeCard::onCardApplied(const ComponentMessageEvent& message)
{
    const Value& card = message.data();
    if (card[u"requestData"_s][u"matchId"_s].toUInt() != _side.match->match_id)
        return;
    _side.match->v_user_played_card = card[u"cardId"_s].toUInt();
    updateFromMatch();
}

// Takes over news of the match: the card may have been chosen elsewhere, or the other side's may be revealed now.
void GUIHalftimeCard::onMatch(const GameNotificationEventMatch& event)
{
    if (_side.match && event.dataMatch()->match_id == _side.match->match_id)
        updateFromMatch();
}

void GUIHalftimeCard::updateFromMatch()
{
    // The line-up's card goes before that of the match, so it must not be an old one.
    if (_side.formation && bCanBeChosen())
        _side.formation->card_id = _side.match->v_user_played_card;
    setData(_side);
}
