#include "game/records/DataShop.h"

#include "core/datas/RecordClass.h"
#include "core/remoteservice/XMLRPC.h"
#include "core/timer/RemoteServiceTime.h"
#include "core/types/Constants.h"
#include "game/records/DataCard.h"
#include "game/records/DataStadium.h"

// Packages arrive as a list for each group; each becomes a list of records.
template <class Record>
static Value groupsOf(const Value& row)
{
    Value groups = Value::record();
    for (const auto& [group, packages] : row.members()) {
        Value records = Value::list();
        if (packages.isList())
            for (const Ref<Record>& record : newRecords<Record>(packages))
                records.append(record);
        groups.set(group, records);
    }
    return groups;
}

// Returns the record of a card or pack; nullptr for an item of another type, and for one without a row.
static Ref<Data> cardOrPack(const QString& type, const Value& row)
{
    if (!row.isNone() && type == Data_global_shop_offer_package_item::TYPE_CARD)
        return newRecord<Data_card>(row);
    if (!row.isNone() && type == Data_global_shop_offer_package_item::TYPE_BOOSTERPACK)
        return newRecord<Data_boosterpack>(row);
    return nullptr;
}

void Data_global_shop_offer_package_item::fill(const Value& row) { v_data = cardOrPack(type, row[u"v_data"_s]); }

void Data_incentive_package_item::fill(const Value& row)
{
    const Value item = row[u"v_data"_s];
    if (type == TYPE_PREMIUM && !item.isNone())
        v_data = newRecord<Data_premium_account>(item);
    else
        v_data = cardOrPack(type, item);
}

void Data_v_user_offer::fill(const Value&) { nEndStamp = RemoteServiceTime::getInstance()->getTime() + remainingTime; }

void Data_v_mobile_shop_product::fill(const Value&)
{
    nReadStamp = RemoteServiceTime::getInstance()->getTime();
    if (!v_isUserOffer) {
        nEndStamp = validTo;
        return;
    }
    // The value is either the moment or the seconds until then, and no offer lasts for ten years. 0 is no end.
    constexpr qint64 Longest = 10 * 365 * qint64(Constants::DAY_IN_SECS);
    const bool bIsMoment = v_userOfferExpireStamp == 0 || v_userOfferExpireStamp > Longest;
    nEndStamp = v_userOfferExpireStamp + (bIsMoment ? 0 : RemoteServiceTime::getInstance()->getTime());
}

void Data_v_mobile_shop_products::fill(const Value& row) { oProducts = groupsOf<Data_v_mobile_shop_product>(row); }

void Data_v_steam_shop_products::fill(const Value& row) { oProducts = groupsOf<Data_v_steam_shop_product>(row); }

void Data_v_stars_shop_products::fill(const Value& row)
{
    oPackages = groupsOf<Data_v_pt_core_model_product>(row[u"packages"_s]);
}

void Data_v_openx_banner::fill(const Value& row)
{
    const Value banner = row[u"aRow"_s];
    name = banner[u"name"_s].toText();
    filename = banner[u"filename"_s].toText();
    url = XMLRPC::address() + u"images/"_s + filename;
}

// Only other records build these.
PRIVATE_RECORDS(Data_v_mobile_shop_product, Data_v_steam_shop_product, Data_v_pt_core_model_product,
                Data_v_pt_core_model_payment)
RECORDS(shopRecords, Data_v_shop_offer_states, Data_v_shop_orderings, Data_v_shop_premium_offer,
        Data_global_shop_offer_package_item, Data_global_shop_offer, Data_global_shop_offer_package, Data_upgrade_offer,
        Data_card_offer, Data_boosterpack_offers, Data_v_user_offer, Data_incentive_package_item, Data_incentive,
        Data_premium_account, Data_voucher, Data_v_mobile_shop_products, Data_v_steam_shop_products,
        Data_v_stars_shop_products, Data_v_stars_shop_product_providers, Data_v_stars_shop_maintenance,
        Data_v_rx_shop_link, Data_chk_steam_achievement, Data_v_openx_banner, Data_v_ad_video)
