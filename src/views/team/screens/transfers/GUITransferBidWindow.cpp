#include "views/team/screens/transfers/GUITransferBidWindow.h"

#include "core/events/ElementEvent.h"
#include "core/ui/controls/GUIInputField.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/ui/controls/behavior/ShowIf.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "core/util/KQSound.h"
#include "elements/player/portrait/GUIPlayerPortraitAndName.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/records/DataTransfer.h"
#include "game/rules/SecondsLeft.h"
#include "game/rules/UtilsTransferPlayer.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUIIconButtons.h"
#include "look/controls/GUIOrderButton.h"
#include "look/controls/GUIStatusBar.h"
#include "look/controls/MakeButton.h"
#include "views/team/screens/transfers/TransferMarket.h"

static constexpr double Margin = 16, FieldWidth = 124, FieldHeight = 26, BarHeight = 40;
// The colour of an amount that can't be bid. The game's other reds are too light for the field.
static constexpr Rgb Wrong = 0x780014;

// The texts on the bar.
static constexpr Literal Leads = u"text_bidwarning1", Countdown = u"text_bidwarning2", Outbid = u"text_bidwarning3",
                         TooDear = u"text_bidwarning4", Closed = u"text_bidwarning5";

GUITransferBidWindow::GUITransferBidWindow(const Ref<TransferMarket>& market) : _market(market) {}

void GUITransferBidWindow::init()
{
    GUI_KQ_Window::init();
    StyleGUIWindow& style = *styleGUIWindow();
    style.bIsModal = true;
    style.bDrawOkButton = false;
    style.styleGUIContainer->nHeightTitleBar = TITLEBAR_HEIGHT;
}

void GUITransferBidWindow::constructed()
{
    GUI_KQ_Window::constructed();
    setSize(426, 329);
}

void GUITransferBidWindow::build()
{
    constexpr bool Bold = true;
    GUI_KQ_Window::build();
    setLocaTitle(u"label_makebid_caps"_s);
    KQSprite* const box = getContainer();
    const double w = getContainerWidth(), h = getContainerHeight();
    const Ref<GUIText> hint = makeText(box, {Margin, Margin / 2, w - 2 * Margin}, noteText(), u"text_bidding2"_s);
    double y = hint->y() + hint->textHeight() + Margin;
    _portrait = make<GUIPlayerPortraitAndName>(box);
    _portrait->move(Margin, y, Rounded);

    _fldHighestBid = buildAmount(y, u"label_actualbid"_s, Bold);
    _fldHighestBid->disable();
    y += FieldHeight + Margin / 2;
    _fldAmount = buildAmount(y, u"label_makebid"_s, !Bold);
    _fldAmount->name(u"bidAmount"_s);
    _fldAmount->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUITransferBidWindow::onInput});
    y += FieldHeight + Margin / 2;

    const double x = w - FieldWidth - Margin, nHalf = FieldWidth / 2 - 4;
    _btnBid = makeButton(box, {x, y, FieldWidth, Style::BUTTON_HEIGHT()}, u"label_bid_caps"_s,
                         {this, &GUITransferBidWindow::onBidButton}, u"sendBid"_s);
    // Above the button a tooltip would lie on the amount, which the player wants to change then.
    _btnBid->styleGUIButtonBehavior()->sTooltipAlign = GUI_Enum_Alignment::LEFT;
    _btnConfirm = makeButton<GUIOrderButton<GUICheckButton>>(box, {x, y, nHalf, Style::BUTTON_HEIGHT()}, {},
                                                             {this, &GUITransferBidWindow::sendBid}, u"confirmBid"_s);
    _btnDiscard = makeButton<GUIXButton>(box, {x + nHalf + 8, y, nHalf, Style::BUTTON_HEIGHT()}, {},
                                         {this, &GUITransferBidWindow::onDiscard}, u"discardBid"_s);

    _status = make<GUIStatusBar>(box);
    _status->styleGUIStatusBar()->nColorIcon = UtilsColor::COLOR_WHITE;
    _status->setSize(w - 2 * Margin, BarHeight);
    _status->move(Margin, h - BarHeight - Margin / 2, Rounded);
    const double yNote = _portrait->y() + _portrait->height() + Margin / 2;
    makeText(box, {Margin, yNote, w - 2 * Margin}, noteText(), u"text_bidding3"_s)->fitInto(_status->y() - yNote);
    showQuestion(false);
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventClubResources::TYPE,
                                                        {this, &GUITransferBidWindow::onMoney});
    _market->addEventListener(TransferMarket::BID_ACCEPTED, {this, &GUITransferBidWindow::onAccepted});
    _market->addEventListener(TransferMarket::BID_REFUSED, {this, &GUITransferBidWindow::onRefused});
}

Ref<GUIInputField> GUITransferBidWindow::buildAmount(double y, const QString& sLocaLabel, bool bBold)
{
    const double x = getContainerWidth() - FieldWidth - Margin, xLabel = _portrait->width() + 2 * Margin;
    makeText(getContainer(), {xLabel, y + 6, x - xLabel - 4}, noteText().bold(bBold), sLocaLabel);
    Ref<GUIInputField> field = make<GUIInputField>(getContainer());
    field->styleGUIInputField()->bCenterTextOnDisabled = true;
    field->styleGUIInputField()->styleGUITextInput->bNumbersOnly(true);
    field->styleGUIInputField()->styleGUITextInput->sMobileWindowTitle = GLocale::getLang(sLocaLabel);
    field->setSize(FieldWidth, FieldHeight);
    field->move(x, y, Rounded);
    return field;
}

qint64 GUITransferBidWindow::getMinBid() const
{
    // A club that leads can only raise the limit up to which its agent bids.
    if (UtilsTransferPlayer::isUserHighestBidder(*_player))
        return _player->agent_max_bid + 1;
    if (_player->act_bid == 0)
        return _player->startprice;
    // Without the rules the factor is unknown. Then only the server can tell whether a bid is high enough.
    const double nFactor = _market->config() ? _market->config()->next_bid_pct : 1;
    return nFactor > 1 ? qint64(double(_player->act_bid) * nFactor) : _player->act_bid;
}

qint64 GUITransferBidWindow::nMoneyNeeded() const
{
    return UtilsTransferPlayer::isUserHighestBidder(*_player) ? _nAmount - _player->agent_max_bid : _nAmount;
}

bool GUITransferBidWindow::bCanBid() const
{
    return _player && _nAmount >= getMinBid() && nMoneyNeeded() <= DataStorage::dataClub()->money &&
           !UtilsTransferPlayer::isAuctionEnded(_player);
}

void GUITransferBidWindow::setData(const Ref<Data_transferplayer>& player)
{
    const bool bIsNew = !_player || _player->transferplayer_id != player->transferplayer_id;
    // Other auctions' news bring the same record again.
    const bool bIsNews = _player != player;
    _player = player;
    if (bIsNew)
        _portrait->setData(player);
    _fldHighestBid->setText(Conversion::currency(double(player->act_bid)));
    _fldAmount->setHintText(sMinimum());
    if (!checkAmount() && bIsNews)
        playErrorSound();
}

// Returns the lowest bid in words: "from € 5 000".
QString GUITransferBidWindow::sMinimum() const
{
    return GLocale::getLang(u"label_minbid"_s,
                            Value::record({{u"minimalbid"_s, Conversion::currency(double(getMinBid()))}}));
}

// Called when the player has ended the typing.
void GUITransferBidWindow::onInput()
{
    // More than anybody has. It stands for amounts with too many digits to be read as a number.
    constexpr qint64 TooMuch = 1LL << 53;
    bool bIsNumber = false;
    const QString sText = _fldAmount->sText();
    const qint64 nAmount = sText.toLongLong(&bIsNumber);
    _nAmount = sText.isEmpty() ? 0 : bIsNumber ? std::min(nAmount, TooMuch) : TooMuch;
    // Shows the hint again.
    if (_nAmount == 0)
        _fldAmount->setText({});
    showQuestion(false);
    const bool bIsRed = _nAmount > 0 && !bCanBid();
    if (!checkAmount() || bIsRed)
        playErrorSound();
}

// Called when the club's money has changed. It may be enough for the bid now, or too little.
void GUITransferBidWindow::onMoney()
{
    if (_player)
        checkAmount();
}

bool GUITransferBidWindow::checkAmount()
{
    _fldAmount->setTextColor(_nAmount == 0 || bCanBid() ? _fldAmount->styleGUIInputField()->nTextColorEnabled : Wrong);
    // A question about an amount that the club can't bid ends.
    if (!bCanBid())
        showQuestion(false);
    updateButtons();
    return showStatus();
}

bool GUITransferBidWindow::showStatus()
{
    constexpr bool Bad = true;
    const auto show = [&](const QString& sLocaId, bool bIsBad) {
        _status->setBar(bIsBad ? GUIStatusBar::COLOR_STATUS_BAR_RED : GUIStatusBar::COLOR_STATUS_BAR_BLUE,
                        u"icons/warning.swf"_s, GLocale::getLang(sLocaId));
        return !bIsBad;
    };
    const bool bLeads = UtilsTransferPlayer::isUserHighestBidder(*_player);
    // A club that leads at the end has won, and still reads that it has the highest bid.
    if (!bLeads && UtilsTransferPlayer::isAuctionEnded(_player))
        return show(Closed, !Bad);
    if (nMoneyNeeded() > DataStorage::dataClub()->money)
        return show(TooDear, Bad);
    if (_btnConfirm->bIsVisible()) {
        _status->setBar(GUIStatusBar::COLOR_STATUS_BAR_BLUE, u"icons/warning.swf"_s,
                        GLocale::getLang(u"text_bid_high"_s,
                                         Value::record({{u"value"_s, Conversion::currency(double(_player->mv))}})));
        return true;
    }
    if (bLeads)
        return show(Leads, !Bad);
    if (UtilsTransferPlayer::hasUserBid(*_player) > 0)
        return show(Outbid, Bad);
    _status->setBar(GUIStatusBar::COLOR_STATUS_BAR_BLUE, u"icons/warning.swf"_s, Countdown, !GUIStatusBar::Centered,
                    qint32(secondsLeft(_player->transfer_stamp)));
    return true;
}

void GUITransferBidWindow::playErrorSound() { KQSound::getInstance()->play(u"sounds/sfx_error1.mp3"_s); }

void GUITransferBidWindow::showQuestion(bool bShow)
{
    showIf(_btnBid, !bShow);
    showIf(_btnConfirm, bShow);
    showIf(_btnDiscard, bShow);
    // The bar asks it.
    if (_player)
        showStatus();
}

void GUITransferBidWindow::updateButtons()
{
    const bool bCan = bCanBid() && !_bIsSending;
    const bool bIsTooLow = _player && _nAmount < getMinBid();
    for (GUIButton* button : std::initializer_list<GUIButton*>{_btnBid, _btnConfirm})
        enableIf(button, bCan, bIsTooLow ? sMinimum() : QString());
}

void GUITransferBidWindow::onBidButton()
{
    if (double(_nAmount) < BID_CHECK_FACTOR * double(_player->mv))
        return sendBid();
    showQuestion(true);
}

void GUITransferBidWindow::sendBid()
{
    constexpr double Circle = 30, BelowMiddle = 110;
    if (_bIsSending || _market->bIsWriting())
        return;
    // The club's money may have changed since the player typed.
    if (!bCanBid()) {
        checkAmount();
        return;
    }
    _bIsSending = true;
    _fldAmount->disable();
    showQuestion(false);
    updateButtons();
    startWaiting(Circle, BelowMiddle);
    _market->bid(*_player, _nAmount);
}

void GUITransferBidWindow::onDiscard()
{
    showQuestion(false);
    // The amount turns red, since the player does not mean it.
    _fldAmount->setTextColor(Wrong);
    _fldAmount->setFocus();
}

void GUITransferBidWindow::onAccepted()
{
    if (_bIsSending)
        close();
}

// Lets the player bid again. He has been told why the server refused.
void GUITransferBidWindow::onRefused()
{
    if (!std::exchange(_bIsSending, false))
        return;
    stopWaiting();
    playErrorSound();
    _fldAmount->enable();
    updateButtons();
}
