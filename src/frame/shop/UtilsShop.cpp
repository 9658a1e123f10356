#include "frame/shop/UtilsShop.h"

#include "core/util/MathUtils.h"
#include "game/phone/InAppBillingManager.h"
#include "game/records/DataClub.h"
#include "game/records/DataShop.h"
#include "game/rules/SecondsLeft.h"
#include "game/stores/DataStorage.h"

namespace {

// Returns a price in whole cents, since fractions are not exact.
qint64 centsOf(const StoreProduct& product)
{
    constexpr double Cents = 100;
    return qint64(MathUtils::round(product.price * Cents));
}

// Returns how many percent more stars than usual the package brings.
int moreStars(const Data_v_mobile_shop_product& package)
{
    constexpr double Percent = 100;
    if (package.creditOld <= 0)
        return 0;
    return std::max(0, int(MathUtils::round((package.credit - package.creditOld) * Percent / package.creditOld)));
}

} // namespace

bool UtilsShop::isStarsOffer(const Data_v_mobile_shop_product& package)
{
    return package.promo || package.v_isUserOffer;
}

int UtilsShop::getDiscountPercentage(const Data_v_mobile_shop_product& package)
{
    constexpr int Percent = 100, Step = 5;
    if (!isStarsOffer(package))
        return 0;
    if (!package.v_isUserOffer)
        return moreStars(package);
    // An offer for this player alone is a product of its own in the phone's store, beside the regular one.
    const InAppBillingManager& store = *InAppBillingManager::getInstance();
    const StoreProduct *offer = store.getAppStoreProduct(package.packageId),
                       *regular = store.getAppStoreProduct(package.v_origPackageId);
    if (!offer || !regular)
        return 0;
    const qint64 nOffer = centsOf(*offer), nRegular = centsOf(*regular);
    // An offer at the regular price brings more stars instead.
    if (nOffer == nRegular)
        return moreStars(package);
    const int nPercent = nOffer < nRegular ? int((nRegular - nOffer) * Percent / nRegular) : 0;
    // Discounts are shown in steps of five per cent.
    return nPercent - nPercent % Step;
}

bool UtilsShop::isEnding(qint64 nEndStamp, qint64 nMoment) { return std::abs(nMoment - nEndStamp) <= UNSURE_SECONDS; }

qint64 UtilsShop::getPremiumDays()
{
    constexpr qint64 Day = 86400;
    // Despite its name package_duration is the stamp at which the membership ends.
    return std::max<qint64>(0, (secondsLeft(DataStorage::dataAccount()->package_duration) + Day - 1) / Day);
}
