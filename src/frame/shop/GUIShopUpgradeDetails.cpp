#include "frame/shop/GUIShopUpgradeDetails.h"

#include "core/events/ElementMouseEvent.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "elements/construction/BuildingTexts.h"
#include "elements/construction/UpgradeChoice.h"
#include "game/calls/ArenaController.h"
#include "game/records/DataShop.h"
#include "game/records/DataStadium.h"
#include "look/controls/GUICheckBoxVisibility.h"
#include "look/controls/GUIStatusBar.h"

namespace {

ArenaController& arena() { return *ArenaController::getInstance(); }

// The v_status of an upgrade that the club has now, and once its time is over. It is empty if the club has never had
// it.
constexpr Literal ACTIVE = u"active", EXPIRED = u"expired";
constexpr Literal VisibilityAnswers[] = {ArenaController::CALL_VISIBILITY, ArenaController::CALL_REFUSED};

QString textOf(const Data_building_upgrades& upgrade)
{
    return GLocale::getLang(UpgradeChoice::textKey(u"text_upgrade%1"_s, upgrade),
                            Value::record({{u"0"_s, upgrade.upgrade_value}, {u"1"_s, upgrade.upgrade_value2}}));
}

// Whether the club's upgrade still lasts for more than a year. Then it can't be extended yet.
bool isAtTimeLimit(const Data_upgrade_offer& offer)
{
    constexpr int YearInDays = 365;
    return offer.v_remainingDays > YearInDays;
}

// Whether the club has the upgrade, also if its year has ended: then it is extended, and not bought.
bool isOwned(const Data_upgrade_offer& offer)
{
    const auto owned = UpgradeChoice::owned(*offer.dataBuildingUpgrade);
    return offer.v_status == ACTIVE || (owned && owned->in_possession);
}

} // namespace

void GUIShopUpgradeDetails::build()
{
    constexpr double Gap = 10, Row = 18, Bar = 30, Box = 18;
    GUIShopOfferDetails::build();
    const double y = TEXT_Y + nTextHeight() + Gap;
    makeText(getContainer(), {MARGIN, y, AREA_WIDTH / 2, Row}, greyBoldText(), u"label_duration_colon"_s);
    _txtDuration = makeText(getContainer(), {MARGIN + AREA_WIDTH / 2, y, AREA_WIDTH / 2, Row}, greyText());
    _cbVisible = make<GUICheckBoxVisibility>(getContainer());
    _cbVisible->setSize(Box, Box);
    _cbVisible->setLocaLabel(u"label_visibility"_s);
    _cbVisible->move(MARGIN, y + Row + Gap / 2, Rounded);
    _cbVisible->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIShopUpgradeDetails::onCheckBox});
    _cbVisible->hide();
    _statusBar = make<GUIStatusBar>(getContainer());
    _statusBar->styleGUIStatusBar()->nColorIcon = _statusBar->styleGUIStatusBar()->styleGUITextLabel->nColor =
        UtilsColor::COLOR_WHITE;
    _statusBar->setSize(AREA_WIDTH, Bar);
    _statusBar->move(MARGIN, TEXT_BOTTOM - Bar);
    _statusBar->hide();
    for (const Literal& sAnswer : VisibilityAnswers)
        arena().addEventListener(sAnswer, {this, &GUIShopUpgradeDetails::onVisibilityAnswer});
}

void GUIShopUpgradeDetails::setData(const Ref<Data_upgrade_offer>& offer)
{
    _offer = offer;
    const Data_building_upgrades& upgrade = *offer->dataBuildingUpgrade;
    std::optional<QString> sObstacle;
    // The button gives no reason for a missing building, since the bar at the bottom names it.
    if (!offer->v_purchasable)
        sObstacle = QString();
    else if (isAtTimeLimit(*offer))
        sObstacle = GLocale::getLang(u"text_renewcap"_s);
    showOffer({.sHeadline = UpgradeChoice::name(upgrade),
               .sText = textOf(upgrade),
               .deal = [upgrade = offer->dataBuildingUpgrade] { return UpgradeChoice::deal(*upgrade); },
               .nOldPrice = upgrade.price,
               .sFeedback = GLocale::getLang(isOwned(*offer) ? u"text_buyupgrade_ack1"_s : u"text_buyupgrade_ack2"_s),
               // pay() sends the order.
               .order = {},
               .obstacle = [=] { return sObstacle; }});
    showState();
}

void GUIShopUpgradeDetails::showState()
{
    const QString& sStatus = _offer->v_status;
    const bool bIsActive = sStatus == ACTIVE;
    _txtDuration->setText(
        bIsActive ? GLocale::getLang(u"label_active_days"_s, Value::record({{u"days"_s, _offer->v_remainingDays}}))
                  : GLocale::getLang(u"label_one_year"_s));
    _cbVisible->bIsVisible(bIsActive);
    _cbVisible->select(_offer->v_visible);
    _cbVisible->enable();
    const auto bar = [this](Rgb nColor, const QString& sIcon, const QString& sText) {
        _statusBar->setBar(qint32(nColor), sIcon, sText);
    };
    _statusBar->bIsVisible(!_offer->v_purchasable || bIsActive || sStatus == EXPIRED);
    if (!_offer->v_purchasable) {
        constexpr qint64 FirstLevel = 1;
        const QString sBuilding = neededBuildingName(_offer->dataBuildingUpgrade->arena_building_category, FirstLevel);
        bar(GUIStatusBar::COLOR_STATUS_BAR_GREY, u"icons/lock_closed.swf"_s,
            GLocale::getLang(u"label_buildingneeded"_s, Value::record({{u"buildingname"_s, sBuilding}})));
    } else if (bIsActive)
        bar(GUIStatusBar::COLOR_STATUS_BAR_BLUE, u"icons/info.swf"_s, GLocale::getLang(u"label_extend_upgrade"_s));
    else if (sStatus == EXPIRED)
        bar(GUIStatusBar::COLOR_STATUS_BAR_RED, u"icons/info.swf"_s, GLocale::getLang(u"label_upgrade_terminated"_s));
    else if (!sStatus.isEmpty())
        reportError(sStatus + u" status unknown!"_s);
}

// The offer's v_clubBuildingId is the id of the upgrade that the club has, and not of a building.
void GUIShopUpgradeDetails::pay(const ShopOffer& /*offer*/)
{
    const QString sLoading = u"updateUpgrade"_s;
    if (isOwned(*_offer))
        arena().extendUpgrade(_offer->v_clubBuildingId, sLoading);
    else
        arena().buyUpgrade(_offer->dataBuildingUpgrade->building_upgrades_id, sLoading);
    // Lets the shop's buttons look again: ShopPurchase::isRunning() is also true for these orders of the
    // ArenaController.
    ShopPurchase::getInstance()->tellChange();
}

void GUIShopUpgradeDetails::onCheckBox()
{
    _cbVisible->disable();
    arena().triggerVisibilityChange(_offer->v_clubBuildingId, _cbVisible->bIsSelected(), u"visibleUpgrade"_s);
}

// Lets the player use the box again. After a refusal it shows what it did before. Refusals of other orders come here as
// well, while the answer about the box may still be awaited.
void GUIShopUpgradeDetails::onVisibilityAnswer()
{
    if (!_offer || arena().isWaitingFor(ArenaController::CALL_VISIBILITY))
        return;
    if (const auto owned = UpgradeChoice::owned(*_offer->dataBuildingUpgrade))
        _offer->v_visible = owned->visible;
    showState();
}
