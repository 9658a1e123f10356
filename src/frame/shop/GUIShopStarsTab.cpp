#include "frame/shop/GUIShopStarsTab.h"

#include "core/datas/DataVect.h"
#include "core/drawing/Pen.h"
#include "core/events/ElementEvent.h"
#include "core/manager/PopupManager.h"
#include "core/pools/ShapePool.h"
#include "core/remoteservice/ReadAnew.h"
#include "core/ui/container/GUIContent.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "frame/shop/GUIShopItem.h"
#include "frame/shop/GUIShopItemPreview.h"
#include "frame/shop/GUIShopStarsDetails.h"
#include "frame/shop/GUIShopStarsMaintenance.h"
#include "frame/shop/OfferTexts.h"
#include "frame/shop/UtilsShop.h"
#include "game/gateway/ShopGateway.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/phone/InAppBillingManager.h"
#include "game/records/DataShop.h"
#include "game/stores/DataStorage.h"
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

QString badgeOf(const Package& package, OfferTexts::Badge badge)
{
    const int nPercent = UtilsShop::getDiscountPercentage(package);
    return nPercent > 0 ? OfferTexts::percent(nPercent, package.v_userOfferType == u"price", badge) : QString();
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
    // Listens to the packages, too: the states stay as they are when one offer ends while another one is there.
    _newAnswer.listen(ShopGateway::STAR_PACKAGES, {this, &GUIShopStarsTab::read});
}

// The tab has no headline. So the preview and the tiles stand in the middle between its upper edge and the note.
double GUIShopStarsTab::nTop() const
{
    constexpr double Footer = 50;
    return std::round((_height - Footer - GUIShopItemPreview::HEIGHT - GAP - GUIShopItem::HEIGHT) / 2);
}

void GUIShopStarsTab::buildNote()
{
    constexpr double Below = 26, Gap = 8;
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
    _details->sellsNothingDuring(_read);
    _details->addEventListener(ElementEvent::UPDATE_EVENT, {this, &GUIShopStarsTab::readOnceMore});
    return _details;
}

void GUIShopStarsTab::read()
{
    if (_bIsClosed)
        return;
    _read.start(&ShopGateway::starPackages, {this, &GUIShopStarsTab::onPackages},
                {this, &GUIShopStarsTab::showFailPopup});
}

// Asks the gateway itself, since the packages that the client has read before may be out of date.
void GUIShopStarsTab::readOnceMore()
{
    if (_bIsClosed)
        return;
    _read.start([] { return readAnew(ShopGateway::starPackages()); }, {this, &GUIShopStarsTab::onPackages},
                {this, &GUIShopStarsTab::showFailPopup});
}

void GUIShopStarsTab::showFailPopup()
{
    PopupManager::showErrorPopup(GLocale::getLang(u"text_shoperror"_s), GLocale::getLang(u"label_error_caps"_s));
}

void GUIShopStarsTab::onPackages(const Ref<DataVect>& rows)
{
    _newest = rows;
    if (rows->length() == 0) {
        showFailPopup();
        reportError(u"InAppBillingStars >> No SAI packages received."_s);
    }
    const QStringList ids = storeIdsOf(*rows);
    if (ids.isEmpty())
        return fill(rows);
    // The shelf waits for the prices of the phone's store. If the store stays silent, the shelf is filled all the same,
    // since the voucher needs no store.
    constexpr double Timeout = 20'000;
    _read.showLoading();
    const auto onPrices = [=, this](bool bHasAnswered) {
        // Newer packages may be there already, be on their way, or have been refused.
        if (_bIsClosed || _read.isRunning() || _read.hasFailed() || rows != _newest)
            return;
        _pricesTimeout.stop();
        if (!bHasAnswered)
            showFailPopup();
        _read.showContent();
        // Fills the shelf also if the rows are the same as before: the prices of the phone's store are not in them.
        _shownRows = ShownRecords();
        fill(rows);
    };
    _pricesTimeout.start(Timeout, {this, [=] { onPrices(false); }});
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
                 .sOffer = badgeOf(*package, OfferTexts::Badge::Small),
                 .nEnd = UtilsShop::isStarsOffer(*package) ? package->nEndStamp : 0,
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
        _preview->showBadge(badgeOf(*package, OfferTexts::Badge::Large), sNoSecondLine, package->nEndStamp);
}

void GUIShopStarsTab::showMaintenance(const Data_v_stars_shop_maintenance& maintenance)
{
    constexpr double Margin = 4, Below = 24;
    if (std::exchange(_bIsClosed, true))
        return;
    _read.drop();
    // Takes away the loading circle, or the note of a read that has failed.
    _read.showContent();
    _shelf->hide();
    const auto notice = make<GUIShopStarsMaintenance>(this);
    notice->setSize(_width - 2 * Margin, _height - Below);
    notice->move(Margin, 0);
    notice->setData(maintenance);
}
