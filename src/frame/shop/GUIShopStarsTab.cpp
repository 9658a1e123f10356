#include "frame/shop/GUIShopStarsTab.h"

#include "core/datas/DataVect.h"
#include "core/drawing/Pen.h"
#include "core/events/ElementEvent.h"
#include "core/pools/ShapePool.h"
#include "core/remoteservice/ReadAnew.h"
#include "core/ui/container/GUIContent.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "frame/shop/GUIShopItem.h"
#include "frame/shop/GUIShopItemPreview.h"
#include "frame/shop/GUIShopStarsDetails.h"
#include "frame/shop/OfferTexts.h"
#include "frame/shop/UtilsShop.h"
#include "game/gateway/ShopGateway.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/phone/InAppBillingManager.h"
#include "game/records/DataShop.h"
#include "game/rules/SecondsLeft.h"
#include "game/stores/DataStorage.h"
#include "look/panels/GUI_KQ_Content.h"
#include "runtime/base/Error.h"

namespace {

using Package = Data_v_mobile_shop_product;

// The groups of packages in the answer. Each is an option of the tab.
constexpr Literal Groups[] = {u"normal", u"special"};

QList<Ref<Package>> packagesOf(const DataVect& rows, const QString& sGroup)
{
    QList<Ref<Package>> packages;
    if (const auto* all = rows.getElement<Data_v_mobile_shop_products>())
        for (const Value& package : all->oProducts[sGroup].values())
            packages.append(package.toObject<Package>());
    return packages;
}

bool isVoucher(const Package& package) { return package.packageId == GUIShopStarsDetails::VOUCHER; }

// Returns the ids by which the phone's store knows the packages.
QStringList storeIdsOf(const DataVect& rows)
{
    QStringList ids;
    for (const Literal& sGroup : Groups) {
        for (const Ref<Package>& package : packagesOf(rows, sGroup)) {
            if (isVoucher(*package))
                continue;
            ids.append(package->packageId);
            // An offer for this player alone is shown with the price of the regular package.
            if (!package->v_origPackageId.isEmpty())
                ids.append(package->v_origPackageId);
        }
    }
    return ids;
}

constexpr Literal Thumb = u"_thumb.swf", Large = u".swf";

// Returns the picture of a package, by the size in the name that the store gives it: "…package_xl…", "…packageXL…".
QString pictureOf(const Package& package, const QString& sEnd)
{
    if (isVoucher(package))
        return u"shop/voucher"_s + sEnd;
    for (const QString& sSize : {u"s"_s, u"m"_s, u"l"_s, u"xl"_s, u"xxl"_s})
        if (package.packageId.contains(u"package_"_s + sSize) ||
            package.packageId.contains(u"package"_s + sSize.toUpper()))
            return u"shop/star_package_"_s + sSize + sEnd;
    reportLack(u"Package id could not map to an asset: "_s + package.packageId);
    return u"shop/star_package_m"_s + sEnd;
}

QString badgeOf(const Package& package)
{
    const int nPercent = UtilsShop::getDiscountPercentage(package);
    return nPercent > 0 ? OfferTexts::percent(nPercent, package.v_userOfferType == u"price") : QString();
}

// Returns which options have an offer now, as a text that can be compared.
QString states()
{
    const Data_v_shop_offer_states* states = DataStorage::dataShopOffers();
    return states ? states->stars.dump() : QString();
}

} // namespace

void GUIShopStarsTab::buildContent()
{
    _sStates = states();
    GUIStandardShopTab::buildContent();
    buildNote();
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventShopOfferStates::TYPE,
                                                        {this, &GUIShopStarsTab::onStates});
    // The states stay as they are when one offer ends while another one is there.
    _newAnswer.listen(ShopGateway::STAR_PACKAGES, {this, &GUIShopStarsTab::read});
}

void GUIShopStarsTab::buildNote()
{
    constexpr double Below = 44, Gap = 10;
    const double y = _height - Below;
    Pen pen(ShapePool::getShape(_shelf->getContainer()).get());
    pen.lineStyle(1, UtilsColor::COLOR_CONTAINER_LINE);
    pen.drawLine(LEFT, y, _width - LEFT, y);
    makeText(_shelf->getContainer(), {LEFT, y + Gap, _width - 2 * LEFT}, greyText().small().center(), u"text_vat"_s);
}

QList<GUIStandardShopTab::Option> GUIShopStarsTab::options() const
{
    QList<Option> all;
    for (const Literal& sGroup : Groups)
        all.append({u"icons/shop_"_s + sGroup + u".swf"_s, u"label_"_s + sGroup + u"_caps"_s});
    return all;
}

Ref<GUIElement> GUIShopStarsTab::makeDetails(Sprite* spParent)
{
    _details = make<GUIShopStarsDetails>(spParent);
    _details->addEventListener(ElementEvent::UPDATE_EVENT, {this, &GUIShopStarsTab::readOnceMore});
    return _details;
}

void GUIShopStarsTab::read()
{
    if (_bIsClosed)
        return;
    _read.start(&ShopGateway::starPackages, {this, &GUIShopStarsTab::onPackages});
}

void GUIShopStarsTab::readOnceMore()
{
    _read.start([] { return readAnew(ShopGateway::starPackages()); }, {this, &GUIShopStarsTab::onPackages});
}

void GUIShopStarsTab::onPackages(const Ref<DataVect>& rows)
{
    const QStringList ids = storeIdsOf(*rows);
    if (ids.isEmpty())
        return fill(rows);
    // The shelf waits for the prices of the phone's store.
    _read.showLoading();
    const auto onPrices = [=, this] {
        if (_bIsClosed)
            return;
        _read.showContent();
        // Fills the shelf also if the rows are the same as before: the prices of the phone's store are not in them.
        _shownRows = ShownRecords();
        fill(rows);
    };
    InAppBillingManager::getInstance()->loadProducts(ids, {this, onPrices});
}

QList<ShopItem> GUIShopStarsTab::itemsOf(const DataVect& rows) const
{
    QList<ShopItem> items;
    for (int i = 0; i < int(std::size(Groups)); ++i)
        for (const Ref<Package>& package : packagesOf(rows, Groups[i]))
            items.append(
                {.sId = package->packageId,
                 .nOption = i,
                 .row = package,
                 .sValue =
                     isVoucher(*package) ? GLocale::getLang(u"label_voucher"_s) : Conversion::number(package->credit),
                 .bHasStar = !isVoucher(*package),
                 .sOffer = badgeOf(*package),
                 .buildPicture = [sPath = pictureOf(*package, Thumb)](GUIElement* box) { makePicture(box, sPath); },
                 .sRegularId = package->v_origPackageId});
    return items;
}

bool GUIShopStarsTab::hasOffer(int nOption) const
{
    const Data_v_shop_offer_states* states = DataStorage::dataShopOffers();
    return states && states->stars[Groups[nOption]].toBool();
}

void GUIShopStarsTab::onStates()
{
    if (const QString sNow = states(); std::exchange(_sStates, sNow) != sNow)
        read();
}

void GUIShopStarsTab::showItem(const ShopItem& item)
{
    const Ref<Package> package = as<Package>(item.row);
    _details->setData(package);
    _preview->showImage(pictureOf(*package, Large));
    const QString sNoSecondLine;
    if (!item.sOffer.isEmpty())
        _preview->showBadge(item.sOffer, sNoSecondLine, secondsLeft(package->nEndStamp));
}

void GUIShopStarsTab::showMaintenance(const Data_v_stars_shop_maintenance& maintenance)
{
    constexpr double Width = 339, Headline = 47, Body = 112, Top = 75, Gap = 6, ConeWidth = 102, ConeHeight = 124,
                     ConeGap = 40, Line = 24;
    if (std::exchange(_bIsClosed, true))
        return;
    _read.drop();
    _shelf->hide();
    const double x = std::round((_width - Width) / 2);
    const auto panel = make<GUI_KQ_Content>(this);
    panel->setSize(Width, Headline + Gap + Body);
    panel->move(x, Top);
    makeText(panel->getContainer(), {0, 0, Width, Headline}, greyBoldText().large().center(),
             u"label_shopmaintenance"_s);
    makeText(panel->getContainer(), {Gap, Headline, Width - 2 * Gap, Body}, greyText().wrapped().center(),
             u"text_shopmaintenance"_s);
    const auto cone = make<GUIImage>(this);
    cone->styleGUIImage()->bImageCentered = true;
    cone->setSize(ConeWidth, ConeHeight);
    cone->move((_width - ConeWidth) / 2, Top + panel->height() + ConeGap, Rounded);
    cone->loadImage(u"images/maintenance_cone.swf"_s);
    const double y = cone->y() + ConeHeight + ConeGap / 2;
    makeText(this, {x, y, Width}, greyBoldText().center(), u"label_duration_fix"_s,
             Value::record({{u"0"_s, maintenance.duration_string}}));
    makeText(this, {x, y + Line, Width}, greyText().center())->setText(maintenance.end_time_text);
}
