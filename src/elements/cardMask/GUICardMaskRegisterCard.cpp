#include "elements/cardMask/GUICardMaskRegisterCard.h"

#include "core/events/DragEvent.h"
#include "core/events/DragManagerEvent.h"
#include "core/events/ElementMouseEvent.h"
#include "core/message/ComponentMessenger.h"
#include "core/ui/text/MakeText.h"
#include "core/util/UtilsColor.h"
#include "elements/cardMask/CardPlay.h"
#include "elements/cardMask/GUICardMaskCardSlot.h"
#include "elements/cardMask/GUICardMaskFooter.h"
#include "elements/cards/CardBook.h"
#include "elements/cards/DragItemPolicyCard.h"
#include "elements/cards/GUIDragManagerCard.h"
#include "game/records/DataCard.h"
#include "game/rules/UtilsCard.h"
#include "game/stores/ConstantDataStorage.h"

static constexpr int InfoHeight = 45, InfoSpacing = 4;

void GUICardMaskRegisterCard::init()
{
    GUIRegisterCard::init();
    styleGUI_KQ_Content()->bDrawBackground = styleGUI_KQ_Content()->bDrawOutline = false;
}

static Ref<GUI_KQ_Content> makeInvisiblePanel(KQSprite* parent, double y, double w, double h)
{
    const auto panel = make<GUI_KQ_Content>(parent);
    panel->styleGUI_KQ_Content()->bDrawBackground = panel->styleGUI_KQ_Content()->bDrawOutline = false;
    panel->setSize(w, h);
    panel->move(0, y);
    return panel;
}

void GUICardMaskRegisterCard::build()
{
    constexpr double InfoX = 32, InfoY = 12, SlotY = InfoY + InfoHeight + 10, Below = 24;
    GUIRegisterCard::build();
    const double nContentHeight = _height - GUICardMaskFooter::HEIGHT;
    _content = makeInvisiblePanel(getContainer(), 0, _width, nContentHeight);
    if (_style->bDrawInfoText)
        _txtInfo = makeText(_content->getContainer(), {InfoX, InfoY, _width - 2 * InfoX},
                            colorText(UtilsColor::COLOR_TEXT_LIGHTGREY).wrapped().lineSpacing(InfoSpacing));
    _cardSlot = make<GUICardMaskCardSlot>(_content->getContainer());
    _cardSlot->move((_width - GUICardMaskCardSlot::WIDTH) / 2, SlotY, Rounded);
    _cardSlot->setSize();
    const double nDataY = SlotY + GUICardMaskCardSlot::HEIGHT;
    _dataContainer = makeInvisiblePanel(_content->getContainer(), nDataY, _width, nContentHeight - nDataY - Below);
    _footer = make<GUICardMaskFooter>(getContainer());
    _footer->setSize(_width, GUICardMaskFooter::HEIGHT);
    _footer->move(0, nContentHeight);

    _cardSlot->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUICardMaskRegisterCard::onSlotChanged});
    _cardSlot->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUICardMaskRegisterCard::onSlotClicked});
    _footer->addEventListener(ElementEvent::SAVE_REQUIRED, {this, &GUICardMaskRegisterCard::onCardApplied});
    _footer->addEventListener(ElementEvent::ABORT_EVENT, {this, &GUICardMaskRegisterCard::onCardDeclined});
    _footer->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUICardMaskRegisterCard::onTimerComplete});
    GUIDragManagerCard* const manager = GUIDragManagerCard::getInstance();
    manager->addEventListener(DragManagerEvent::SLOT_FILLED, {this, &GUICardMaskRegisterCard::onItemsArrived});
    manager->addEventListener(DragEvent::STOP_DRAG_EVENT, {this, &GUICardMaskRegisterCard::onItemsArrived});
    CardPlay::all()->addEventListener(CardPlay::ENDED, {this, &GUICardMaskRegisterCard::updateApplyButton});
    // Derived tabs say here which cards the slot takes.
    addItemPolicy();
}

void GUICardMaskRegisterCard::compMessenger(ComponentMessenger* messenger) { _compMessenger = messenger; }

void GUICardMaskRegisterCard::setInfoText(const QString& sTextKey)
{
    // The height of three lines without the two spaces between them.
    constexpr double ThreeLines = InfoHeight - 2 * InfoSpacing;
    if (!_txtInfo)
        return;
    _txtInfo->setLocaText(sTextKey);
    _txtInfo->fitInto(ThreeLines);
}

// The functions below belong to the card in the slot.

Ref<Data_card> GUICardMaskRegisterCard::cardData() const { return _cardSlot->dataCard(); }

Ref<Data_card> GUICardMaskRegisterCard::getCardData() const
{
    if (const Ref<Data_card> card = cardData())
        return card;
    return as<Data_card>(
        ConstantDataStorage::dataVectCards()->getElementByProps(Data_card::DATA_ID, getDefaultCardIdentifier()));
}

static const DragItemPolicyCardMask* ruleOf(const GUICardMaskCardSlot& slot)
{
    return as<const DragItemPolicyCardMask>(slot.itemPolicy().get());
}

bool GUICardMaskRegisterCard::isForKindOf(const Data_card& card) const
{
    const DragItemPolicyCardMask* rule = ruleOf(*_cardSlot);
    return rule && rule->isOfKind(card);
}

bool GUICardMaskRegisterCard::hasValidCardSlot(const Data_card& card) const
{
    const DragItemPolicyCardMask* rule = ruleOf(*_cardSlot);
    return rule && rule->checkCardData(card);
}

qint64 GUICardMaskRegisterCard::nSlotCardId() const
{
    const Ref<Data_card> card = cardData();
    return card ? card->card_id : 0;
}

qint64 GUICardMaskRegisterCard::nUnplayedCardId() const { return bIsCardAppliedOnServer() ? 0 : nSlotCardId(); }

void GUICardMaskRegisterCard::fillSlot(qint64 nCardId)
{
    _bIsSettingSlot = true;
    _cardSlot->setItemData(Ref(nCardId > 0 ? UtilsCard::getCard(nCardId) : nullptr));
    _bIsSettingSlot = false;
}

void GUICardMaskRegisterCard::setCardByServerData(qint64 nCardId, bool bIsChangeable)
{
    // The call may only bring news of the target. Then an unplayed card stays, as long as it can still be played.
    const bool bKeepsUnplayedCard =
        nUnplayedCardId() > 0 && nCardId == _nCountingCardId && bIsChangeable && !_cardSlot->bIsLocked();
    if (!bKeepsUnplayedCard) {
        clearNotAppliedCard();
        fillSlot(nCardId);
    }
    _bIsRemovalDue = false;
    _nCountingCardId = nCardId;
    // While a card is being played the slot stays disabled, until the answer is there.
    if (!_cardSlot->bIsLocked())
        _cardSlot->bIsDisabled(!bIsChangeable || _play);
    updateFooter();
    setEditMode(bKeepsUnplayedCard && !_play);
}

void GUICardMaskRegisterCard::makeRoomForCard()
{
    constexpr qint64 NoCard = 0;
    constexpr bool IsChangeable = true;
    setCardByServerData(NoCard, IsChangeable);
}

void GUICardMaskRegisterCard::clearCardSlot(bool bPushCardToCardDeck, bool bReleaseCardOnServer)
{
    if (!cardData())
        return;
    _bIsSettingSlot = true;
    GUIDragManagerCard::getInstance()->clearSlot(_cardSlot, bPushCardToCardDeck);
    _bIsSettingSlot = false;
    if (bReleaseCardOnServer)
        sendPlay();
    setEditMode(false);
    CardBook::current().refreshCards();
}

void GUICardMaskRegisterCard::setEditMode(bool bIsEditMode)
{
    const bool bIsFilled = bool(cardData());
    _bInEditMode = bIsEditMode && bIsFilled;
    _cardSlot->setSlotSelectionState(_bInEditMode);
    if (!_bInEditMode)
        return _footer->showStatus();
    _footer->showButtons();
    updateApplyButton();
    _footer->setDeclineButtonState(true);
}

void GUICardMaskRegisterCard::updateApplyButton()
{
    if (_bInEditMode)
        _footer->setApplyButtonState(!bIsCardAppliedOnServer() && !CardPlay::isAnyUnderWay() && bIsReadyToPlay());
}

// The functions below follow what the player does.

void GUICardMaskRegisterCard::enter() { _bIsEntered = true; }

void GUICardMaskRegisterCard::leave()
{
    // The player may just be laying another card in the place of the one that counts. Lets the moving cards arrive now,
    // to know whether the server must be told. While he still drags the card that counts, it has not been taken out.
    if (_bIsRemovalDue && !GUIDragManagerCard::getInstance()->dragItemCurrent())
        GUIDragManagerCard::getInstance()->bringItemsIn();
    _bIsEntered = _bIsRemovalDue = false;
    _play = nullptr;
    setEditMode(false);
    GUIDragManagerCard::getInstance()->unselectSlot(_cardSlot);
    clearNotAppliedCard();
}

// The buttons stay as long as the card is unplayed: without them it would look as if it counted.
void GUICardMaskRegisterCard::onSlotClicked() { setEditMode(!_bInEditMode || nUnplayedCardId() > 0); }

void GUICardMaskRegisterCard::onSlotChanged()
{
    if (cardData())
        _nLastCardId = nSlotCardId();
    if (!_bIsEntered || _bIsSettingSlot)
        return;
    _bIsRemovalDue = !cardData() && _nCountingCardId > 0;
    onCardChanged();
}

void GUICardMaskRegisterCard::onItemsArrived()
{
    if (!_bIsRemovalDue || GUIDragManagerCard::getInstance()->bHasItemsOnTheirWay())
        return;
    _bIsRemovalDue = false;
    // If only an unplayed card was taken out, the one that counts comes back to the slot.
    if (!bHasCountingCardLeft())
        return showTargetAgain();
    sendPlay();
    if (_play)
        _cardSlot->bIsDisabled(true);
}

void GUICardMaskRegisterCard::onCardChanged()
{
    setEditMode(bool(cardData()));
    CardBook::current().refreshCards();
}

void GUICardMaskRegisterCard::onCardApplied()
{
    sendPlay();
    // The slot waits for the answer, unless sendPlay() has brought it already.
    if (_play) {
        _cardSlot->bIsDisabled(true);
        setEditMode(false);
    }
}

void GUICardMaskRegisterCard::onCardDeclined()
{
    constexpr bool BackToBook = true;
    const bool bCounts = bIsCardAppliedOnServer();
    clearCardSlot(BackToBook, bCounts);
    // If an unplayed card was taken out, the one that counts comes back to the slot.
    if (!bCounts)
        return showTargetAgain();
    // clearCardSlot() has changed the slot without calling this hook.
    onCardChanged();
}

void GUICardMaskRegisterCard::onTimerComplete()
{
    clearNotAppliedCard();
    showTargetAgain();
}

void GUICardMaskRegisterCard::showTargetAgain()
{
    // Not every tab enables its slot in setData().
    if (!_cardSlot->bIsLocked())
        _cardSlot->bIsDisabled(false);
    // Passes a copy, since setData() changes _oData.
    setData(Value(_oData));
}

// The functions below talk to the server.

Value GUICardMaskRegisterCard::getDataToApplyCard() const
{
    return Value::record(
        {{u"index"_s, nRegisterCardIndex()}, {u"cardId"_s, nSlotCardId()}, {u"category"_s, getCardCategory()}});
}

void GUICardMaskRegisterCard::sendPlay()
{
    // The play keeps itself until it is answered, also if the player leaves the tab.
    const auto play = make<CardPlay>(getDataToApplyCard(), _nCountingCardId, this, _compMessenger.get());
    _play = play.get();
    play->start();
}

void GUICardMaskRegisterCard::onPlayed(const CardPlay& play)
{
    if (_play.get() != &play)
        return;
    _play = nullptr;
    _nCountingCardId = play.nCardId();
    onCardAppliedOnServer(play.oPlay());
}

void GUICardMaskRegisterCard::onPlayRefused(const CardPlay& play, const DataVect& reason)
{
    if (_play.get() != &play)
        return;
    _play = nullptr;
    clearNotAppliedCard();
    showTargetAgain();
    onApplyCardFailedOnServer(reason);
}
