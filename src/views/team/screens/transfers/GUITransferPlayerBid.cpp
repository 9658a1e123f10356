#include "views/team/screens/transfers/GUITransferPlayerBid.h"

#include "core/events/GameDataEvent.h"
#include "core/timer/GameTimer.h"
#include "core/ui/controls/GUIInputField.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/ui/controls/datagrid/GUIDataGridCell_IconText.h"
#include "core/ui/elements/EndWith.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "elements/contextContainer/GUIContextClub.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/records/DataTransfer.h"
#include "game/rules/ClubVisit.h"
#include "game/rules/SecondsLeft.h"
#include "game/rules/UtilsTransferPlayer.h"
#include "game/rules/UtilsViewScreen.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUIOrderButton.h"
#include "look/controls/GUIStatusBar.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/controls/GUI_KQ_DataGrid.h"
#include "look/controls/MakeButton.h"
#include "look/controls/WhiteHead.h"
#include "look/controls/datagrid/GUIDataGridCell_Button.h"
#include "look/panels/GUIInfoContainer.h"
#include "views/team/screens/transfers/GUITransferBidWindow.h"
#include "views/team/screens/transfers/TransferMarket.h"

static constexpr double Margin = 12, FieldWidth = 134, FieldHeight = 26, BarHeight = 40;
// Draws the footballer anew, even if he is the one that is shown already.
static constexpr bool EvenIfSame = true;

// The auction

GUITransferPlayerBid::GUITransferPlayerBid(Sprite* spParent, const Ref<TransferMarket>& market)
    : GUIPlayerSlideBase(spParent),
      _market(market)
{}

void GUITransferPlayerBid::build()
{
    constexpr bool Bold = true;
    GUIPlayerSlideBase::build();
    infoContTop()->setLocaTitle(u"label_auction"_s);
    KQSprite* const box = infoContTop()->getContainer();
    const double w = infoContTop()->getContainerWidth(), h = infoContTop()->getContainerHeight();
    makeText(box, {Margin, Margin / 2, w - 2 * Margin}, noteText(), u"text_bidding"_s);

    const double yStatus = h - BarHeight - Margin / 2, yButtons = yStatus - Style::BUTTON_HEIGHT() - Margin;
    _fldOwnBid = buildAmount(yButtons - FieldHeight - Margin, u"label_yourbid"_s, !Bold);
    _fldBid = buildAmount(_fldOwnBid->y() - FieldHeight - Margin / 2, u"label_actualbid"_s, Bold);
    _btnObserve = makeButton<GUIOrderButton<>>(box, {Margin, yButtons, FieldWidth, Style::BUTTON_HEIGHT()}, {},
                                               {this, &GUITransferPlayerBid::onObserve}, u"watchButton"_s);
    _btnBid = makeButton(box, {w - FieldWidth - Margin, yButtons, FieldWidth, Style::BUTTON_HEIGHT()},
                         u"label_bid_caps"_s, {this, &GUITransferPlayerBid::onBid}, u"bidButton"_s);
    _btnBid->styleGUIButtonBehavior()->sTooltipAlign = GUI_Enum_Alignment::LEFT;
    _status = make<GUIStatusBar>(box);
    _status->styleGUIStatusBar()->nColorIcon = UtilsColor::COLOR_WHITE;
    _status->setSize(w - 2 * Margin, BarHeight);
    _status->move(Margin, yStatus);

    constexpr quint32 Second = 1000;
    GameTimer::getInstance()->addCallback({this, &GUITransferPlayerBid::showTime}, Second);
    // RULES also tells of each change of an auction, such as a new bid.
    _market->addEventListener(TransferMarket::RULES, {this, &GUITransferPlayerBid::onRulesChanged});
}

Ref<GUIInputField> GUITransferPlayerBid::buildAmount(double y, const QString& sLocaLabel, bool bBold)
{
    KQSprite* const box = infoContTop()->getContainer();
    const double x = infoContTop()->getContainerWidth() - FieldWidth - Margin;
    makeText(box, {Margin, y + 6, x - 2 * Margin}, noteText().bold(bBold), sLocaLabel);
    Ref<GUIInputField> field = make<GUIInputField>(box);
    field->styleGUIInputField()->bCenterTextOnDisabled = true;
    field->styleGUIInputField()->styleGUITextInput->styleGUIText->bBold = bBold;
    field->setSize(FieldWidth, FieldHeight);
    field->move(x, y, Rounded);
    field->disable();
    return field;
}

const Data_transferplayer* GUITransferPlayerBid::auction() const { return as<Data_transferplayer>(vDataPlayer()); }

void GUITransferPlayerBid::update()
{
    if (!auction())
        return;
    showAmounts();
    showTime();
    showButtons();
    if (!_bidWindow || _bidWindow->bIsDestroyed())
        return;
    // An amount that the player has typed for one footballer must not become a bid for the next one.
    if (_bidWindow->player()->transferplayer_id == auction()->transferplayer_id)
        _bidWindow->setData(as<Data_transferplayer>(vDataPlayer()));
    else
        _bidWindow->close();
}

void GUITransferPlayerBid::onRulesChanged()
{
    const Ref<Data_transferplayer> selected = _market->selected();
    if (selected && auction() && selected->transferplayer_id == auction()->transferplayer_id)
        setData(selected, EvenIfSame);
}

void GUITransferPlayerBid::showAmounts()
{
    const Data_transferplayer& player = *auction();
    _fldBid->setText(Conversion::currency(double(player.act_bid)));
    const bool bLeads = UtilsTransferPlayer::isUserHighestBidder(player);
    // Despite its name hasUserBid() returns the amount of the last bid.
    const qint64 nOwnBid = bLeads ? player.agent_max_bid : UtilsTransferPlayer::hasUserBid(player);
    const Rgb nColor = nOwnBid <= 0 ? 0x676767 : bLeads ? UtilsColor::COLOR_TEXT_GREEN : UtilsColor::COLOR_RED;
    _fldOwnBid->setText(nOwnBid > 0 ? Conversion::currency(double(nOwnBid)) : u"-"_s, nColor);
}

void GUITransferPlayerBid::showTime()
{
    constexpr qint64 LastHour = 3600;
    if (!auction())
        return;
    const qint64 nLeft = secondsLeft(auction()->transfer_stamp);
    const Bar bar = UtilsTransferPlayer::isAuctionEnded(auction()) ? Bar::Ended
                    : nLeft <= LastHour                            ? Bar::LastHour
                                                                   : Bar::Running;
    // The status bar counts down by itself. It is set anew only when the state has changed, or the end: a late bid
    // prolongs the auction.
    if (bar == _shownBar && auction()->transfer_stamp == _nShownEnd)
        return;
    const bool bHasJustEnded = (_shownBar == Bar::LastHour || _shownBar == Bar::Running) && bar == Bar::Ended;
    _shownBar = bar;
    _nShownEnd = auction()->transfer_stamp;
    if (bar == Bar::Ended)
        _status->setBar(GUIStatusBar::COLOR_STATUS_BAR_RED, u"icons/hourglass.swf"_s,
                        GLocale::getLang(u"text_bidwarning5"_s));
    else
        _status->setBar(bar == Bar::LastHour ? GUIStatusBar::COLOR_STATUS_BAR_RED : GUIStatusBar::COLOR_STATUS_BAR_BLUE,
                        u"icons/hourglass.swf"_s, u"label_auction_countdown"_s, !GUIStatusBar::Centered, qint32(nLeft));
    if (!bHasJustEnded)
        return;
    showButtons();
    if (const Ref<GUITransferBidWindow> window = std::exchange(_bidWindow, nullptr); window && !window->bIsDestroyed())
        window->close();
}

QString GUITransferPlayerBid::whyNoBid() const
{
    const Data_transferplayer& player = *auction();
    if (const QString sReason = UtilsViewScreen::whyDisabled(u"team_transfers"_s); !sReason.isNull())
        return sReason;
    if (player.club_id == DataStorage::dataClub()->club_id)
        return GLocale::getLang(u"text_errortransfer13"_s);
    // While an order is on its way, no other can be sent.
    if (UtilsTransferPlayer::isAuctionEnded(&player) || _market->bIsWriting())
        return GLocale::getLang(u"text_bidwarning5"_s);
    if (!player.v_has_valid_strength)
        return GLocale::getLang(u"text_building_needed"_s,
                                Value::record({{u"type"_s, GLocale::getLang(u"label_buildingname_"_s +
                                                                            player.v_needed_building_machine_name)}}));
    if (_market->config() && _market->nPlacesForBids() <= 0 && !UtilsTransferPlayer::isUserHighestBidder(player))
        return GLocale::getLang(u"label_squad_full"_s);
    return {};
}

void GUITransferPlayerBid::showButtons()
{
    const QString sWhyNot = whyNoBid();
    enableIf(_btnBid, sWhyNot.isNull() && _market->config(), sWhyNot);
    showWatchButton();
}

// Shows the button that puts the auction on the watchlist, or takes it off again.
void GUITransferPlayerBid::showWatchButton()
{
    const Data_transferplayer& player = *auction();
    const bool bIsIn = player.v_observe || player.v_bid, bEnded = UtilsTransferPlayer::isAuctionEnded(&player);
    _btnObserve->setLocaLabel(bIsIn ? u"label_quit_caps"_s : u"label_observe_caps"_s);
    _btnObserve->addIcon(bIsIn ? u"icons/ysq_eyeclosed.swf"_s : u"icons/ysq_eyeopen.swf"_s, GUI_Enum_Alignment::LEFT);
    _btnObserve->bRedColored(bIsIn);
    _btnObserve->redraw();
    // An auction that is over can only be taken off.
    if (_market->bIsWriting() || !_market->config() || (bEnded && !bIsIn))
        _btnObserve->disable();
    else if (!bEnded && player.v_bid && UtilsTransferPlayer::isUserHighestBidder(player))
        _btnObserve->disable(GLocale::getLang(u"text_remove_not_possible"_s));
    else if (!bIsIn && !_market->bCanObserve())
        _btnObserve->disable(
            GLocale::getLang(u"text_watchlistfull"_s, Value::record({{u"0"_s, _market->config()->max_observe_slots}})));
    else
        enableIf(_btnObserve, true);
}

void GUITransferPlayerBid::onObserve()
{
    if (!auction())
        return;
    const Ref<Data_transferplayer> player = as<Data_transferplayer>(vDataPlayer());
    if (player->v_bid)
        _market->quitBid(*player);
    else
        _market->observe(*player, !player->v_observe);
}

void GUITransferPlayerBid::onBid()
{
    if (!auction() || (_bidWindow && !_bidWindow->bIsDestroyed()))
        return;
    _bidWindow = make<GUITransferBidWindow>(_market);
    endWith(this, _bidWindow);
    _bidWindow->show();
    _bidWindow->setData(as<Data_transferplayer>(vDataPlayer()));
    // The bid that is shown may be outdated, since the server does not tell of all auctions.
    _market->readSelected();
}

// The bidders

GUITransferPlayerBidder::GUITransferPlayerBidder(Sprite* spParent, const Ref<TransferMarket>& market)
    : GUIPlayerSlideBase(spParent),
      _market(market)
{}

void GUITransferPlayerBidder::build()
{
    constexpr int Rows = 6;
    GUIPlayerSlideBase::build();
    infoContTop()->setLocaTitle(u"label_bidderslist"_s);
    KQSprite* const box = infoContTop()->getContainer();
    const double w = infoContTop()->getContainerWidth() - 2 * Margin;
    const Ref<GUIText> hint = makeText(box, {Margin, Margin / 2, w}, noteText(), u"text_bidderslist"_s);
    _bidders = make<GUI_KQ_DataGrid>(box);
    StyleGUIDataGrid& style = *_bidders->styleGUIDataGrid();
    const double y = hint->y() + hint->textHeight() + Margin, h = infoContTop()->getContainerHeight() - y - Margin;
    style.bHeaderShown = true;
    style.bHasScrollPane = true;
    style.bHasOutline = style.bHasAdditionalCellSeperatorLines = true;
    style.bIsSelectable = style.bIsSortable = false;
    for (const auto& head : {style.styleGUIDataGridHeaderCellEven, style.styleGUIDataGridHeaderCellOdd})
        head->colorGradDescrBG = {{UtilsColor::COLOR_INFOCONTAINER_TITLEBAR}, {1}, {0}};
    style.nCellHeight = (h - style.nHeaderHeight) / Rows;
    _bidders->setSize(w, h);
    _bidders->move(Margin, y, Rounded);
    _bidders->addColumn(u"bidder"_s, 0.5, classOf<GUIDataGridCell_IconText>(),
                        whiteHead(u"label_bidder"_s, GUI_Enum_Alignment::LEFT));
    _bidders->addColumn(u"bid"_s, 0.4, classOf<GUIDataGridCell_Text>(),
                        whiteHead(u"label_bids"_s, GUI_Enum_Alignment::LEFT));
    _bidders->addColumn(u"link"_s, 0.1, classOf<GUIDataGridCell_ContextButton>());
    _market->addEventListener(TransferMarket::CHANGED, {this, &GUITransferPlayerBidder::onAuctionChanged});
}

void GUITransferPlayerBidder::onAuctionChanged(const GameDataEvent& event)
{
    const auto* changed = as<Data_transferplayer>(event.data());
    const Ref<Data_transferplayer> shown = as<Data_transferplayer>(vDataPlayer());
    if (shown && changed->transferplayer_id == shown->transferplayer_id)
        setData(as<Data_v_player>(event.data()), EvenIfSame);
}

void GUITransferPlayerBidder::update()
{
    constexpr Rgb Text = 0x676767;
    const Ref<Data_transferplayer> player = as<Data_transferplayer>(vDataPlayer());
    // The rows are built anew only after another bid. Until then a bubble that is open at a row stays.
    if (const QString sBids = player ? player->last_bids.dump() : QString(); std::exchange(_sShownBids, sBids) == sBids)
        return;
    _bidders->removeAllRows();
    if (!player)
        return;
    // The record names the bids by their ranks: "1" is the highest.
    for (int nRank = 1;; ++nRank) {
        const Value bid = player->last_bids[QString::number(nRank)];
        const qint64 nClubId = bid.isNone() ? 0 : bid[u"club_id"_s].toUInt();
        if (nClubId == 0)
            break;
        const bool bOwn = UtilsTransferPlayer::isOwnBid(bid);
        _bidders->addRow(Value::record(
            {{u"bidder"_s, CellIconText{.sText = bid[u"clubname"_s].toText(),
                                        .sUrl = nRank == 1 ? u"icons/transfer_highest_bidder.swf"_s : u""_s,
                                        .nColor = Text,
                                        .sTextAlign = GUI_Enum_Alignment::LEFT}},
             {u"bid"_s, CellText{.sText = Conversion::currency(bid[u"bid"_s].toNumber()),
                                 .nColor = bOwn && nRank > 1 ? UtilsColor::COLOR_RED : Text}},
             {u"link"_s, bOwn ? CellContextButton{}
                              : CellContextButton{.classContext = classOf<GUIContextClub>(),
                                                  .data = ClubVisit{nClubId, bid[u"club_db"_s].toText(),
                                                                    bid[u"clubname"_s].toText()}}}}));
    }
    _bidders->showEmptyText(_bidders->getNumOfRows() > 0 ? QString() : GLocale::getLang(u"text_no_bids"_s));
}
