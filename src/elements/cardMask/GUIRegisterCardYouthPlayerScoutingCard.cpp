/*
 * Reveals a youth player's strength and age behind turning reels. An unplayed card in the slot
 * starts them, and onCardApplied() sets _bIsRevealing, after which setData() does no more for the
 * same player than update the footer and stop the reels at his values. Their end leads through
 * onReelsStopped() to a full setData(), which shows the final state. The number of scoutings left
 * comes in by setScoutedCounter() and decides on the lock and the footer.
 */
#include "elements/cardMask/GUIRegisterCardYouthPlayerScoutingCard.h"

#include "core/events/ElementEvent.h"
#include "core/ui/text/StyleGUIText.h"
#include "core/util/GLocale.h"
#include "core/util/UtilsColor.h"
#include "elements/cardMask/GUICardMaskCardSlot.h"
#include "elements/cardMask/GUICardMaskFooter.h"
#include "elements/cards/DragItemPolicyCard.h"
#include "elements/youth/GUIYouthPlayerScoutingSlotMachineContainer.h"
#include "game/records/CardEnums.h"
#include "game/records/DataCard.h"
#include "game/records/DataYouth.h"

void GUIRegisterCardYouthPlayerScoutingCard::build()
{
    constexpr double Width = 140, Y = 10;
    GUICardMaskRegisterCard::build();
    setInfoText(u"text_scoutcardinfo"_s);
    _contSlotMachine = make<GUIYouthPlayerScoutingSlotMachineContainer>(dataContainer()->getContainer());
    _contSlotMachine->setSize(Width, dataContainer()->height() - Y);
    _contSlotMachine->move(dataContainer()->width() / 2, Y, Rounded);
    _contSlotMachine->addEventListener(ElementEvent::COMPLETE_EVENT,
                                       {this, &GUIRegisterCardYouthPlayerScoutingCard::onReelsStopped});
}

void GUIRegisterCardYouthPlayerScoutingCard::addItemPolicy()
{
    cardSlot()->itemPolicy(make<DragItemPolicyCardMask>(KQ_Enum_CardMasksPolicyKey::PLAYER_YOUTH_SCOUT));
}

QString GUIRegisterCardYouthPlayerScoutingCard::getCardCategory() const { return u"youthplayer"_s; }

Value GUIRegisterCardYouthPlayerScoutingCard::getDefaultCardIdentifier() const
{
    return Value::record({{u"subcategory"_s, u"youth"}});
}

Value GUIRegisterCardYouthPlayerScoutingCard::getDataToApplyCard() const
{
    Value oPlay = GUICardMaskRegisterCard::getDataToApplyCard();
    oPlay.set(u"youthplayerId"_s, _dataPlayer->youthplayer_id);
    return oPlay;
}

void GUIRegisterCardYouthPlayerScoutingCard::setData(const Value& oData)
{
    GUICardMaskRegisterCard::setData(oData);
    // Kept before the data are replaced, to tell news of the same player from a change to another
    // one.
    const qint64 nBefore = _dataPlayer ? _dataPlayer->youthplayer_id : 0;
    _dataPlayer = oData.toObject<Data_youthplayer>();
    // As long as nobody has scouted him, his strength is below 0.
    const bool bIsKnown = _dataPlayer && _dataPlayer->strength >= 0;
    // While the reels turn for a card that was played, news of him only stop them.
    if (_bIsRevealing && _dataPlayer && _dataPlayer->youthplayer_id == nBefore) {
        updateFooter();
        // If he is not known yet, these are only news of the scoutings that are left.
        if (bIsKnown)
            _contSlotMachine->stopSlotMachine(_dataPlayer->strength, int(_dataPlayer->age));
        // Returns before the slot is set anew, since turnReels(false) further down would reset the
        // reels before they have stopped at the values.
        return;
    }
    // Another player, or none, ends the reveal.
    _bIsRevealing = false;
    // The card that scouted him is shown only while scoutings are left today. Otherwise this is 0,
    // and the slot is locked below.
    const qint64 nCard = bIsKnown && _nScoutingsLeftToday > 0 ? _dataPlayer->scout_card_id : 0;
    const bool bWasScoutedWithoutCard = bIsKnown && nCard <= 0;
    cardSlot()->bIsLocked(!_dataPlayer || _nScoutingsLeftToday <= 0 || bWasScoutedWithoutCard);
    const bool bTakesCard = !bIsKnown;
    setCardByServerData(nCard, bTakesCard);
    // Must follow setCardByServerData(), because it asks what now lies in the slot. For a player
    // who isn't known yet, a card that is still unplayed keeps the reels turning.
    turnReels(!bIsKnown && nUnplayedCardId() > 0);
    if (bIsKnown)
        _contSlotMachine->setValuesStatic(_dataPlayer->strength, int(_dataPlayer->age));
}

void GUIRegisterCardYouthPlayerScoutingCard::leave()
{
    GUICardMaskRegisterCard::leave();
    _bIsRevealing = false;
    turnReels(false);
}

void GUIRegisterCardYouthPlayerScoutingCard::turnReels(bool bTurn)
{
    // Reels that turn already are not started again, though the event is still sent. Starting them
    // needs a card in the slot, as its rarity is read.
    if (bTurn && !_contSlotMachine->bIsRunning()) {
        // Only the best scouts find out the age.
        _contSlotMachine->controlAgeVisibility(cardData()->rarity == KQ_Enum_Rarity::ULTRARARE);
        _contSlotMachine->startSlotMachine();
    } else if (!bTurn) {
        _contSlotMachine->reset();
        // Shows question marks. Where the values are known, setData() writes them into the same place afterwards.
        _contSlotMachine->setCovered();
    }
    dispatchEvent(Event(bTurn ? CARD_WAS_SET : CARD_WAS_REMOVED));
}

bool GUIRegisterCardYouthPlayerScoutingCard::setScoutedCounter(int nScoutingsLeftToday, bool bIsAnybodyToScout)
{
    // Compared before the fields are overwritten, or no change would ever be found.
    const bool bIsNew = nScoutingsLeftToday != _nScoutingsLeftToday || bIsAnybodyToScout != _bIsAnybodyToScout;
    _nScoutingsLeftToday = nScoutingsLeftToday;
    _bIsAnybodyToScout = bIsAnybodyToScout;
    return bIsNew;
}

void GUIRegisterCardYouthPlayerScoutingCard::updateFooter()
{
    const bool bIsLeft = _nScoutingsLeftToday > 0, bCanScout = bIsLeft && _bIsAnybodyToScout;
    // A count below 0 is shown as 0.
    const Value oLeft = Value::record({{u"0"_s, std::max(_nScoutingsLeftToday, 0)}});
    // The text about scouted players appears only if scoutings are left but nobody is there to
    // scout. With none left, the count of 0 is shown in red instead.
    const bool bAreAllScouted = bIsLeft && !_bIsAnybodyToScout;
    const QString sText = bAreAllScouted ? GLocale::getLang(u"text_error_scoutingsfull"_s)
                                         : GLocale::getLang(u"label_scoutstoday"_s, oLeft);
    footer()->textSize(bAreAllScouted ? StyleGUIText::STD_S : StyleGUIText::STD);
    footer()->setStatus(bCanScout ? UtilsColor::COLOR_STATUS_BAR_BLUE : UtilsColor::COLOR_STATUS_BAR_RED,
                        u"icons/info.swf"_s, sText);
}

void GUIRegisterCardYouthPlayerScoutingCard::onCardChanged()
{
    GUICardMaskRegisterCard::onCardChanged();
    // During a reveal the reels must go on turning: the played card no longer counts as unplayed,
    // so this would reset them.
    if (_dataPlayer && _dataPlayer->strength < 0 && !_bIsRevealing)
        turnReels(nUnplayedCardId() > 0);
}

void GUIRegisterCardYouthPlayerScoutingCard::onCardApplied()
{
    // Must be set first, since news of the youth player may come before the call ends.
    _bIsRevealing = true;
    GUICardMaskRegisterCard::onCardApplied();
}

void GUIRegisterCardYouthPlayerScoutingCard::onApplyCardFailedOnServer(const DataVect&)
{
    // Cleared first, as setData() would otherwise take its short way for the same player and leave
    // the reels turning.
    _bIsRevealing = false;
    setData(oData());
}

void GUIRegisterCardYouthPlayerScoutingCard::onReelsStopped()
{
    // Without this, setData() below would again only try to stop the reels, and the values would
    // not be set for good.
    _bIsRevealing = false;
    // Lets the mask tell the tab first how many scoutings are left. setData() goes by that.
    dispatchEvent(Event(CARD_WAS_REMOVED));
    setData(oData());
}
