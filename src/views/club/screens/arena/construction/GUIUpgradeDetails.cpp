/*
 * Draws one upgrade with its price or its remaining time, and sends the player's orders to buy,
 * renew or hide it. setData() fills the header once and asks for the first redraw; everything that
 * can change is drawn in drawState(), which looks up the club's record and picks one state from
 * it. Answers to calls always cause a redraw, while news do so only if they differ from what
 * drawState() noted down.
 */
#include "views/club/screens/arena/construction/GUIUpgradeDetails.h"

#include "core/events/DecisionEvent.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "elements/construction/BuildingTexts.h"
#include "elements/construction/GUIBuildingPreviewThumb.h"
#include "elements/construction/UpgradeChoice.h"
#include "game/calls/ArenaController.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataStadium.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUISpendStarsButton.h"
#include "look/controls/MakeButton.h"
#include "look/panels/GUI_KQ_Content.h"
#include "views/club/screens/arena/construction/GUIPriceTag.h"

namespace {

ArenaController& arena() { return *ArenaController::getInstance(); }

} // namespace

void GUIUpgradeDetails::build()
{
    GUIDetailsFrame::build();
    NotificationSystem* const news = NotificationSystem::getInstance();
    news->addEventListener(GameNotificationEventClubBuildingUpgrades::TYPE,
                           {this, &GUIUpgradeDetails::onNotificationUpgrade});
    news->addEventListener(GameNotificationEventClubResources::TYPE,
                           {this, &GUIUpgradeDetails::onNotificationResources});
    news->addEventListener(GameNotificationEventClubBuilding::TYPE, {this, &GUIUpgradeDetails::onNotificationBuilding});
    // A refusal counts as an answer here too. makePayButton() disables its button while a call is
    // under way and nothing here enables it again, so only a redraw brings a usable one.
    for (const Literal& answer : {ArenaController::CALL_BUY_UPGRADE, ArenaController::CALL_EXTEND_UPGRADE,
                                  ArenaController::CALL_VISIBILITY, ArenaController::CALL_REFUSED})
        arena().addEventListener(answer, {this, &GUIUpgradeDetails::redraw});
}

void GUIUpgradeDetails::setData(const Ref<Data_club_building>& clubBuilding, const Ref<Data_building_upgrades>& upgrade)
{
    _dataClubBuilding = clubBuilding;
    _dataBuildingUpgrades = upgrade;
    // The header and the description depend on the catalogue's upgrade alone, so they are set here
    // and not in drawState().
    showHeader(upgradeThumb(*upgrade, ThumbSize::Large), UpgradeChoice::name(*upgrade));
    showDescription(
        {}, GLocale::getLang(UpgradeChoice::textKey(u"text_upgrade%1"_s, *upgrade),
                             Value::record({{u"0"_s, upgrade->upgrade_value}, {u"1"_s, upgrade->upgrade_value2}})));
    redraw();
}

// Only this one upgrade is no longer sold.
bool GUIUpgradeDetails::isDeprecated() const { return _dataBuildingUpgrades->name == u"san_siro"; }

// States

void GUIUpgradeDetails::drawState()
{
    // Looked up on each draw, since the club may have bought the upgrade after the last one. The
    // methods below read this field and rely on it being current.
    _dataClubBuildingUpgrades = UpgradeChoice::owned(*_dataBuildingUpgrades);
    // These three values are what the news handlers compare with, so they have to be taken in the
    // same pass that draws the state.
    _shown = QList{_dataClubBuildingUpgrades};
    _nStars = DataStorage::dataAccount()->coins;
    _bIsBuilt = UpgradeChoice::isBuilt(_dataClubBuilding);
    drawInfo();
    // At a stand that is not built yet, the upgrades of the whole arena are for sale all the same.
    const bool bIsForArena = !_dataClubBuilding || _dataClubBuilding->isArenaPart();
    // The club's record is asked for first, so a club that owns an upgrade which is no longer sold
    // still sees whether it is active. Only without a record do the sale and the missing building
    // matter.
    if (_dataClubBuildingUpgrades)
        drawOwned();
    else if (isDeprecated())
        createCloseButton();
    else if (_bIsBuilt || bIsForArena)
        drawForSale();
    else
        drawBuildingNeeded();
    if (isDeprecated())
        drawDeprecated();
}

void GUIUpgradeDetails::drawDeprecated()
{
    // Hides the price, and for a club that has the upgrade also the button that would renew it.
    showPriceArea(false);
    drawStatusBar(styleGUIBuilingDetails()->nColorGrey, WIDTH_SHORT, u"icons/lock_closed.swf"_s,
                  u"text_upgrade_deprecated"_s);
}

void GUIUpgradeDetails::drawForSale()
{
    const Ref<GUISpendStarsButton> buy = makePayButton(u"label_buy_caps"_s);
    buy->addEventListener(DecisionEvent::EVENT, {this, &GUIUpgradeDetails::onBuy});
    drawPrice(PricePlace::Middle);
    if (UpgradeChoice::canPay(*_dataBuildingUpgrades))
        return createCloseButton();
    // With too few stars the price stays in sight, but the button can't be pressed, and the player
    // gets the way to more stars instead of the close button.
    buy->disable();
    createStarsButton();
    drawStatusBar(styleGUIBuilingDetails()->nColorYellow, WIDTH_LONG, u"icons/header_star.swf"_s,
                  u"text_nostars_short"_s);
}

void GUIUpgradeDetails::drawBuildingNeeded()
{
    drawPrice(PricePlace::Middle);
    createCloseButton();
    // The building can't be null here, because drawState() counts a missing one as the arena and
    // then offers the upgrade for sale.
    drawStatusBar(styleGUIBuilingDetails()->nColorGrey, WIDTH_SHORT, u"icons/lock_closed.swf"_s,
                  u"label_buildingneeded"_s,
                  // The lowest level is enough.
                  Value::record({{u"buildingname"_s, neededBuildingName(_dataClubBuilding->v_category, 1)}}));
}

void GUIUpgradeDetails::drawOwned()
{
    const StyleGUIBuildingDetails& style = *styleGUIBuilingDetails();
    createCloseButton();
    // The record outlives the upgrade's time. Once that is over there is nothing to show or hide
    // on the map, so the check box is left out.
    if (_dataClubBuildingUpgrades->v_is_valid) {
        constexpr int DurationRow = 0;
        createCheckBox(DurationRow, _dataClubBuildingUpgrades->visible);
        drawStatusBar(style.nColorBlue, WIDTH_SHORT, u"menu/ab_home.swf"_s, u"label_active"_s);
    } else {
        drawStatusBar(style.nColorRed, WIDTH_SHORT, u"icons/ysq_eyeclosed.swf"_s, u"label_upgrade_terminated"_s);
    }
    // An upgrade without a duration never ends, so there is nothing to renew.
    if (_dataBuildingUpgrades->contract_duration > 0)
        drawRenewal();
    else
        showPriceArea(false);
}

void GUIUpgradeDetails::drawRenewal()
{
    constexpr double ButtonY = 10;
    const qint64 nDays = _dataBuildingUpgrades->contract_duration;
    const Ref<GUISpendStarsButton> renew = makePayButton(u"label_renew_caps"_s);
    // Only the height changes. The button and the price move up to make room for the text at the
    // bottom of the area.
    renew->move(renew->x(), ButtonY);
    renew->addEventListener(DecisionEvent::EVENT, {this, &GUIUpgradeDetails::onExtend});
    drawPrice(PricePlace::Top);

    const auto info =
        makeText(priceParts(), {.w = nPriceWidth() - 2 * Margin}, colorText(GUIPriceTag::NORMAL).wrapped());
    // The days left and the new ones together may reach the maximum but not pass it: with 30 days
    // more, 700 left give 730 and are allowed, 701 give 731 and are not. If renewing is also
    // forbidden for another reason, the player reads only about this limit.
    if (_dataClubBuildingUpgrades->v_valid_days + double(nDays) > MAXIMUM_DAYS) {
        renew->disable();
        info->setLocaText(u"text_renewcap"_s);
    } else if (!_dataClubBuildingUpgrades->v_is_extend_allowed) {
        renew->disable();
        info->setLocaText(u"text_exception_offer_invalid"_s);
    } else {
        info->setLocaText(u"text_renewinfo"_s, Value::record({{u"0"_s, nDays}}));
    }
    // The text hangs from the bottom edge, so it can be placed only now that its wording, and with
    // it its height, is known.
    info->move(Margin, nPriceHeight() - Margin / 2 - info->textHeight());
}

Ref<GUISpendStarsButton> GUIUpgradeDetails::makePayButton(const QString& sLocaId)
{
    const auto button = makeButton<GUISpendStarsButton>(priceParts(), {.w = WIDTH_SHORT, .h = ButtonHeight}, sLocaId);
    // The function holds its own reference to the upgrade and works out the deal when it is
    // called, so it doesn't keep the price of the moment when the button was made.
    button->sells([upgrade = _dataBuildingUpgrades] { return UpgradeChoice::deal(*upgrade); });
    // The price has changed while the player looks at it.
    button->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIUpgradeDetails::redraw});
    moveIntoPriceArea(button);
    // Each redraw makes a new button, which would be enabled even while an order is still under
    // way. Both calls block both kinds of button, so that a second order can't follow before the
    // first is answered.
    if (arena().isWaitingFor(ArenaController::CALL_BUY_UPGRADE) ||
        arena().isWaitingFor(ArenaController::CALL_EXTEND_UPGRADE))
        button->disable();
    return button;
}

void GUIUpgradeDetails::drawPrice(PricePlace place)
{
    constexpr double BehindOld = 14;
    const Data_building_upgrades& upgrade = *_dataBuildingUpgrades;
    const PriceBox price = makePriceBox(std::round(nPriceWidth() / 2));
    price.tag->setPrice({}, Conversion::number(double(UpgradeChoice::price(upgrade))));
    // This position is final for a normal price. For an offer only the height is kept, and x is
    // set again below.
    price.center();
    if (place == PricePlace::Middle)
        price.box->move(Margin, (nPriceHeight() - price.box->height()) / 2, Rounded);
    if (!UpgradeChoice::isOnOffer(upgrade))
        return;
    // The old price stands to the left of the new one, struck out.
    const Rgb nGreen = styleGUIBuilingDetails()->nColorGreen;
    price.tag->setColors(nGreen, nGreen);
    const Ref<GUIPriceTag> old = makeOldPrice(price.box->getContainer(), {}, Conversion::number(double(upgrade.price)));
    // Centres both prices as one group. In a box 200 wide, with an old price of 40 and a new one
    // of 50, x is (200 - 40 - 14 - 50) / 2 = 48; the new price begins at 48 + 40 + 14 = 102 and
    // ends at 152, which leaves 48 on the right as well.
    const double x = std::round((price.box->width() - old->width() - BehindOld - price.tag->width()) / 2);
    old->move(x, (price.box->height() - old->height()) / 2, Rounded);
    price.tag->move(x + old->width() + BehindOld, price.tag->y());
}

void GUIUpgradeDetails::drawInfo()
{
    const Data_building_upgrades& upgrade = *_dataBuildingUpgrades;
    // The days that are left, or those for which the upgrade is sold. One that never ends has none.
    const double nLeft = _dataClubBuildingUpgrades ? _dataClubBuildingUpgrades->v_valid_days : 0;
    // An upgrade whose time is over counts like one that was never bought: with 12 days left the
    // row says 12, with none left it says the full duration again. If that is 0 too, a dash
    // appears.
    const double nDays = nLeft > 0 ? nLeft : double(upgrade.contract_duration);
    addInfo(u"label_duration_colon"_s,
            nDays > 0 ? GLocale::getLang(u"label_daysduration"_s, Value::record({{u"days"_s, nDays}})) : u"-"_s);
    const QString sEffect = UpgradeChoice::textKey(u"label_upgradeeffect%1"_s, upgrade);
    // The effect of most upgrades is told in per cent. This one brings some cents more for each ticket.
    const Value nValue = upgrade.name == u"wembley"
                             ? Value(Conversion::currency(double(upgrade.upgrade_value) / 100, 2))
                             : Value(upgrade.upgrade_value);
    addInfo(u"label_bonus_colon"_s, GLocale::getLang(sEffect, Value::record({{u"0"_s, nValue}})));
    // One upgrade has a second effect.
    if (upgrade.name == u"currywurst")
        addInfo({}, GLocale::getLang(sEffect + u'2',
                                     Value::record({{u"1"_s, Conversion::currency(double(upgrade.upgrade_value2))}})));
}

// What the player does

void GUIUpgradeDetails::onBuy(const DecisionEvent& event)
{
    if (event.bYes())
        arena().buyUpgrade(_dataBuildingUpgrades->building_upgrades_id);
}

// Renewing names the club's own record, whereas buying names the entry in the catalogue. The
// record exists here, since only drawOwned() leads to the button.
void GUIUpgradeDetails::onExtend(const DecisionEvent& event)
{
    if (event.bYes())
        arena().extendUpgrade(_dataClubBuildingUpgrades->club_building_upgrades_id);
}

void GUIUpgradeDetails::onVisibility(bool bVisible)
{
    arena().triggerVisibilityChange(_dataClubBuildingUpgrades->club_building_upgrades_id, bVisible);
}

// News

void GUIUpgradeDetails::onNotificationUpgrade(const GameNotificationEventClubBuildingUpgrades& event)
{
    // The listeners are added in build(), so news may arrive before setData() has set an upgrade.
    // The last condition skips a redraw if the record is still the one on the screen.
    if (_dataBuildingUpgrades &&
        event.dataClubBuildingUpgrades()->building_upgrades_id == _dataBuildingUpgrades->building_upgrades_id &&
        !_shown.are(QList{UpgradeChoice::owned(*_dataBuildingUpgrades)}))
        redraw();
}

void GUIUpgradeDetails::onNotificationResources()
{
    // The number of stars decides in drawForSale() whether the player can buy, so a change of the
    // club's other resources is ignored.
    if (_dataBuildingUpgrades && _nStars != DataStorage::dataAccount()->coins)
        redraw();
}

// The builders may finish the upgrade's building while the player looks at its details.
void GUIUpgradeDetails::onNotificationBuilding()
{
    if (_dataBuildingUpgrades && _bIsBuilt != UpgradeChoice::isBuilt(_dataClubBuilding))
        redraw();
}
