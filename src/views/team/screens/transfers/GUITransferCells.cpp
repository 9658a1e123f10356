#include "views/team/screens/transfers/GUITransferCells.h"

#include "core/drawing/Pen.h"
#include "core/timer/GameTimer.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "core/util/Given.h"
#include "core/util/UtilsColor.h"
#include "elements/player/shirt/GUIIconJersey.h"
#include "game/records/DataTransfer.h"
#include "game/rules/SecondsLeft.h"
#include "game/rules/UtilsTransferPlayer.h"
#include "look/controls/GUIFlag.h"
#include "look/controls/GUITalentBar.h"
#include "look/controls/GUITextCounter.h"
#include "look/controls/datagrid/GreyRows.h"

static Ref<GUIText> addText(KQSprite* parent, double x, double w, Rgb nColor)
{
    return makeText(parent, {x, 0, w}, colorText(nColor).bold().center());
}

// The player

void GUIDataGridCell_TransferPlayer::build()
{
    constexpr double LeftSectionWidth = 60, Margin = 6, Talents = 16;
    Pen pen(this);
    pen.lineStyle(0.5, UtilsColor::COLOR_CONTAINER_LINE, 1, LineCaps::None);
    pen.drawLine(LeftSectionWidth, 0, LeftSectionWidth, _height);

    _jersey = make<GUIIconJersey>(this);
    _jersey->setSize(LeftSectionWidth - 2 * Margin, _height - 2 * Margin);
    _jersey->move(Margin, Margin);
    _flag = make<GUIFlag>(this);
    _flag->setSize();
    _flag->move(_width - Margin - GUIFlag::FLAG_WIDTH, Margin, Rounded);
    _txtName = makeText(this, {LeftSectionWidth + Margin, Margin - 2, _flag->x() - LeftSectionWidth - 2 * Margin},
                        greyBoldText());
    _talentBar = make<GUITalentBar>(this);
    _talentBar->nFadeInTime = 0;
    _talentBar->setSize(Unset, Talents);
    _talentBar->move(LeftSectionWidth + Margin, _height - Talents - Margin);
    setValue({});
}

void GUIDataGridCell_TransferPlayer::setValue(const Value& oValue)
{
    const Ref<Data_transferplayer> player = oValue.toObject<Data_transferplayer>();
    for (GUIElement* part : std::initializer_list<GUIElement*>{_jersey, _talentBar, _flag, _txtName})
        part->bIsVisible(bool(player));
    if (!player)
        return;
    const bool bLeads = UtilsTransferPlayer::isUserHighestBidder(*player);
    _jersey->styleGUIIconJersey()->nIconColor = !player->v_bid ? UtilsColor::COLOR_GRAY_MIDDLE
                                                : bLeads       ? UtilsColor::COLOR_KQ_GREEN
                                                               : UtilsColor::COLOR_RED;
    _jersey->setData({.sPosition = player->position,
                      .nTrikotNumber = player->trikot_number,
                      .sIcon = player->v_bid       ? u"icons/transfer_highest_bidder.swf"_s
                               : player->v_observe ? u"icons/ysq_eyeopen.swf"_s
                                                   : QString()});
    _talentBar->setData(player);
    _flag->setFlag(player->ccode);
    _txtName->setText(player->surname);
    _txtName->fitTextSize(StyleGUIText::getTextSize(StyleGUIText::STD));
    _oSort = keyOf(oValue);
}

Value GUIDataGridCell_TransferPlayer::keyOf(const Value& oValue)
{
    const auto* player = oValue.toObject<Data_transferplayer>();
    return player ? Value(player->trikot_number) : Value();
}

// The offer

// Returns the highest bid or, before the first one, the price at which the auction begins.
static double priceOf(const Data_transferplayer& player)
{
    return double(player.act_bid > 0 ? player.act_bid : player.startprice);
}

void GUIDataGridCell_TransferOffer::build()
{
    _txtOffer = addText(this, 0, _width, UtilsColor::COLOR_WHITE);
    _txtBids = addText(this, 0, _width, UtilsColor::COLOR_WHITE);
    _txtBids->styleGUIText()->nIdFormat = StyleGUIText::STD_S;
}

void GUIDataGridCell_TransferOffer::setValue(const Value& oValue)
{
    constexpr double Gap = 2;
    const Ref<Data_transferplayer> player = oValue.toObject<Data_transferplayer>();
    if (!player)
        return;
    _txtOffer->setColor(!player->v_bid                                      ? UtilsColor::COLOR_WHITE
                        : UtilsTransferPlayer::isUserHighestBidder(*player) ? GreyRows::Good
                                                                            : GreyRows::Bad);
    _txtOffer->setText(Conversion::currency(priceOf(*player)));
    _txtBids->setLocaText(u"label_bidamount"_s, Value::record({{u"0"_s, player->counter_bids}}));
    // The two lines stand a little above the middle of the cell.
    const double nFree = _height - _txtOffer->textHeight() - Gap - _txtBids->textHeight();
    _txtOffer->move(0, std::floor(0.45 * nFree));
    _txtBids->move(0, _txtOffer->y() + _txtOffer->textHeight() + Gap);
    _oSort = keyOf(oValue);
}

Value GUIDataGridCell_TransferOffer::keyOf(const Value& oValue)
{
    const auto* player = oValue.toObject<Data_transferplayer>();
    return player ? Value(priceOf(*player)) : Value();
}

// The time that is left

void GUIDataGridCell_TransferCounter::build()
{
    _txtTime = addText(this, 0, _width, UtilsColor::COLOR_WHITE);
    _txtTime->move(0, GUIText::calcTextCenteredY(_height, StyleGUIText::STD));
}

void GUIDataGridCell_TransferCounter::setValue(const Value& oValue)
{
    constexpr quint32 Second = 1000;
    _player = oValue.toObject<Data_transferplayer>();
    GameTimer::getInstance()->removeCallback({this, &GUIDataGridCell_TransferCounter::onTick});
    _txtTime->setText();
    _oSort = keyOf(oValue);
    if (!_player)
        return;
    GameTimer::getInstance()->addCallback({this, &GUIDataGridCell_TransferCounter::onTick}, Second);
    onTick();
}

Value GUIDataGridCell_TransferCounter::keyOf(const Value& oValue)
{
    // Added to the time of auctions that have ended, which puts them behind all others.
    constexpr double LongAfter = 1e10;
    const auto* player = oValue.toObject<Data_transferplayer>();
    return player ? double(player->transfer_stamp) + (UtilsTransferPlayer::isAuctionEnded(player) ? LongAfter : 0) : 0;
}

void GUIDataGridCell_TransferCounter::onTick()
{
    QString sText;
    Rgb nColor = UtilsColor::COLOR_WHITE;
    if (!UtilsTransferPlayer::isAuctionEnded(_player)) {
        sText = GUITextCounter::timeText(qint32(secondsLeft(_player->transfer_stamp)));
    } else {
        const bool bWon = UtilsTransferPlayer::isUserHighestBidder(*_player);
        sText = GLocale::getLang(bWon ? u"label_auction_won"_s : u"label_expired"_s);
        nColor = bWon ? GreyRows::Good : GreyRows::Bad;
        _oSort = keyOf(_player);
        GameTimer::getInstance()->removeCallback({this, &GUIDataGridCell_TransferCounter::onTick});
    }
    if (sText == _txtTime->sText())
        return;
    // The colour is set in the style, where setText() finds it. setColor() would lay out the old text once more, and
    // that in all rows at the same moment.
    _txtTime->styleGUIText()->nColor = nColor;
    _txtTime->setText(sText);
}

// A past transfer

CellTransferDate::operator Value() const
{
    return recordOfGiven({{u"nStamp"_s, nStamp}, {u"sStatus"_s, sStatus}, {u"nColor"_s, nColor}});
}

void GUIDataGridCell_TransferDate::build()
{
    constexpr double Icon = 20, Left = 4;
    _icon = make<GUIImage>(this);
    _icon->styleGUIImage()->bImageCentered = true;
    _icon->styleGUIImage()->bImageTinted = true;
    _icon->styleGUIImage()->nTimeFadeIn = 0;
    _icon->setSize(Icon, Icon);
    _icon->move(Left, (_height - Icon) / 2, Rounded);
    _txtDate = addText(this, Left + Icon, _width - Left - Icon, 0x676767);
    _txtDate->styleGUIText()->nIdFormat = StyleGUIText::STD_S;
    _txtDate->move(_txtDate->x(), GUIText::calcTextCenteredY(_height, StyleGUIText::STD_S));
}

void GUIDataGridCell_TransferDate::setValue(const Value& oValue)
{
    if (!oValue.isRecord())
        return;
    const QString sStatus = oValue[u"sStatus"_s].toText();
    _icon->styleGUIImage()->nTintColor = sStatus == u"sold" ? 0xE78383 : 0x8F9B2A;
    if (sStatus == u"sold" || sStatus == u"bought")
        _icon->loadImage(sStatus == u"sold" ? u"icons/transfer_player_sold.swf"_s
                                            : u"icons/transfer_player_bought.swf"_s);
    const qint64 nStamp = qint64(oValue[u"nStamp"_s].toUInt());
    _txtDate->setColor(Rgb(oValue[u"nColor"_s].toUInt()));
    _txtDate->setText(Conversion::stampToDateString(nStamp));
    _oSort = keyOf(oValue);
}

Value GUIDataGridCell_TransferDate::keyOf(const Value& oValue) { return qint64(oValue[u"nStamp"_s].toUInt()); }
