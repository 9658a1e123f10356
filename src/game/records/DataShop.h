#pragma once

#include "core/datas/Data.h"

// Offers of the shop, and what the stores and payment providers sell. Each COLUMN is read from the server's row; Data.h
// tells the kinds of columns.

class Data_building_upgrades;

// The shop tabs that carry an offer banner. Those with a Value have several options, and it names the ones with offers.
class Data_v_shop_offer_states : public Data {
    RECORD(Data_v_shop_offer_states, Data, "v_shop_offer_states")
    COLUMN_CLEARED(Value, stars)
    COLUMN_CLEARED(bool, premium)
    COLUMN_CLEARED(Value, booster)
    COLUMN_CLEARED(Value, upgrades)
    COLUMN_CLEARED(bool, user_offers)
    COLUMN_CLEARED(bool, global_offers)
    COLUMN_CLEARED(bool, offer_active)
};

// A past purchase.
class Data_v_shop_orderings : public Data {
    RECORD(Data_v_shop_orderings, Data, "v_shop_orderings")
    COLUMN(QString, date)
    COLUMN(QString, payment)
    COLUMN(QString, booking)
    COLUMN(QString, provider)
    COLUMN(QString, amount)
    COLUMN(QString, price)
    COLUMN(QString, priceFormatted)
    COLUMN(QString, currency)
};

// A premium account on sale.
class Data_v_shop_premium_offer : public Data {
    RECORD(Data_v_shop_premium_offer, Data, "v_shop_premium_offer")
    COLUMN(qint64, v_shop_premium_offer_id)
    COLUMN(qint64, gic_article_id)
    COLUMN(QString, name)
    COLUMN(QString, type)
    COLUMN(qint64, days)
    COLUMN(qint64, price)
    COLUMN(qint64, card_id)
    COLUMN(qint64, card_amount)
    COLUMN(Value, booster_infos)
    COLUMN(qint64, booster_amount)
    COLUMN(bool, isOffer)
    COLUMN(qint64, endstamp)
    // What the store calls the package, and the same one at its regular price.
    COLUMN(QString, v_saiPackageId)
    COLUMN(QString, v_origSaiPackageId)
    COLUMN(bool, isFree)
};

// An item of a package. A card or pack is there as its record.
class Data_global_shop_offer_package_item : public Data {
    RECORD(Data_global_shop_offer_package_item, Data, "global_shop_offer_package_item")
    static constexpr Literal TYPE_CARD = u"card";
    static constexpr Literal TYPE_STARS = u"stars";
    static constexpr Literal TYPE_PREMIUM = u"premium";
    static constexpr Literal TYPE_BOOSTERPACK = u"boosterpack";

    COLUMN(qint64, global_shop_offer_package_item_id)
    COLUMN(qint64, global_shop_offer_package_id)
    COLUMN(QString, type)
    // The card_id, where the item is a card.
    COLUMN(qint64, f_id)
    COLUMN(qint64, amount)
    COLUMN(Ref<Data>, v_data)

protected:
    void fill(const Value& row) override;
};

// A package offered to the account.
class Data_global_shop_offer : public Data {
    RECORD(Data_global_shop_offer, Data, "global_shop_offer")
    // A package with several items has a caption and a picture of its own. The language key and the path begin with
    // these, and end with the package's name in lower case.
    static constexpr Literal MIX_OFFER_LABEL_PREFIX = u"label_offer_general_";
    static constexpr Literal MIX_OFFER_IMAGE_PREFIX = u"images/image_offer_general_";

    COLUMN(qint64, global_shop_offer_id)
    COLUMN(qint64, account_id)
    COLUMN(qint64, global_shop_offer_package_id)
    COLUMN(QString, status)
    COLUMN(qint64, create_stamp)
    COLUMN(qint64, expired_stamp)
    COLUMN(qint64, bought)
    COLUMN(qint64, v_package_price)
    COLUMN(QString, v_package_name)
    COLUMN_BUILT(QList<Ref<Data_global_shop_offer_package_item>>, v_package_items, IfAbsent::Clear)
    COLUMN(qint64, v_max_buy)
};

// An offer package.
class Data_global_shop_offer_package : public Data {
    RECORD(Data_global_shop_offer_package, Data, "global_shop_offer_package")
    COLUMN(qint64, global_shop_offer_package_id)
    COLUMN(QString, name)
    COLUMN(QString, description)
    COLUMN(qint64, price)
    COLUMN(qint64, max_buy)
    COLUMN(qint64, start_stamp)
    COLUMN(qint64, end_stamp)
    COLUMN(qint64, duration)
    COLUMN_BUILT(QList<Ref<Data_global_shop_offer_package_item>>, v_package_items, IfAbsent::Clear)
};

// A building upgrade on sale.
class Data_upgrade_offer : public Data {
    RECORD(Data_upgrade_offer, Data, "upgrade_offer")
    COLUMN_OF_ROW(Ref<Data_building_upgrades>, dataBuildingUpgrade)
    COLUMN(bool, v_visible)
    COLUMN(QString, v_status)
    COLUMN(qint32, v_remainingDays)
    COLUMN(qint64, v_clubBuildingId)
    COLUMN(bool, v_purchasable)
};

// A single card on special offer.
class Data_card_offer : public Data {
    RECORD(Data_card_offer, Data, "card_offer")
    COLUMN(qint64, card_offers_id)
    COLUMN(qint64, card_id)
    COLUMN(qint64, v_price)
    COLUMN(QString, v_card_name)
    COLUMN(QString, v_offer_text)
};

// A booster pack offer.
class Data_boosterpack_offers : public Data {
    RECORD(Data_boosterpack_offers, Data, "boosterpack_offers")
    static constexpr Literal OFFER_TYPE_SPECIAL = u"special";

    COLUMN(qint64, boosterpack_offers_id)
    COLUMN(QString, type)
    COLUMN(qint64, amount)
    COLUMN(qint64, starttime)
    COLUMN(qint64, endtime)
    COLUMN(qint64, v_price)
    COLUMN(QString, v_boosterpack_name)
    COLUMN(QString, v_boosterpack_rarity)
    COLUMN(qint64, v_cards_in_pack)
    COLUMN(bool, v_is_random)
    COLUMN(Value, v_rand_content)
    COLUMN(Value, v_fix_content)
    COLUMN(QString, v_offer_text)
    COLUMN(qint64, v_additional_amount)
};

// An offer to this player alone.
class Data_v_user_offer : public Data {
    RECORD(Data_v_user_offer, Data, "v_user_offer")
    COLUMN(QString, handlerId)
    COLUMN(QString, coreId)
    // The id of the offer, and no country.
    COLUMN(QString, ccodeId)
    COLUMN(QString, offerType)
    COLUMN(double, offerValue)
    COLUMN(QString, clientType)
    COLUMN(QString, offerHeadline)
    COLUMN(QString, offerText)
    COLUMN(qint64, remainingTime)
    COLUMN(Value, price)
    COLUMN(Value, data)

    // The end of the offer on the server's clock: the row itself counts the seconds from its arrival.
    qint64 nEndStamp = 0;

protected:
    void fill(const Value& row) override;
};

// One item of a present.
class Data_incentive_package_item : public Data {
    RECORD(Data_incentive_package_item, Data, "incentive_package_item")
    static constexpr Literal TYPE_CARD = u"card";
    static constexpr Literal TYPE_STARS = u"stars";
    static constexpr Literal TYPE_PREMIUM = u"premium";
    static constexpr Literal TYPE_BOOSTERPACK = u"boosterpack";

    COLUMN(qint64, incentive_package_item_id)
    COLUMN(qint64, incentive_package_id)
    COLUMN(QString, type)
    // The id of what is given, such as a card_id.
    COLUMN(qint64, f_id)
    COLUMN(qint64, amount)
    COLUMN(Ref<Data>, v_data)

protected:
    void fill(const Value& row) override;
};

// A present to the account.
class Data_incentive : public Data {
    RECORD(Data_incentive, Data, "incentive")
    COLUMN(qint64, incentive_id)
    COLUMN(qint64, account_id)
    COLUMN(qint64, incentive_package_id)
    COLUMN(QString, incentiveCode)
    COLUMN(qint32, amount)
    COLUMN(QString, status)
    COLUMN(qint64, create_stamp)
    COLUMN(qint64, update_stamp)
    COLUMN(QString, v_package_name)
    COLUMN_BUILT(QList<Ref<Data_incentive_package_item>>, v_incentive_package_items, IfAbsent::Clear)
};

// A premium package as an item or reward.
class Data_premium_account : public Data {
    RECORD(Data_premium_account, Data, "premium_account")
    COLUMN(qint64, gic_article_id)
    COLUMN(QString, name)
    COLUMN(QString, type)
    COLUMN(qint64, days)
    COLUMN(qint64, v_price)
    COLUMN(qint64, discount)
    COLUMN(qint64, card_id)
    COLUMN(qint64, card_amount)
    COLUMN(Value, booster_infos)
    COLUMN(qint64, booster_amount)
};

// The reward for a redeemed code.
class Data_voucher : public Data {
    RECORD(Data_voucher, Data, "voucher")
    COLUMN(qint64, voucher_id)
    COLUMN(qint64, account_id)
    COLUMN(QString, code)
    COLUMN(QString, type)
    COLUMN(qint64, amount)
    // A second amount that some vouchers have.
    COLUMN(qint32, amount_opt)
    COLUMN(QString, status)
    COLUMN(qint64, expire_stamp)
    COLUMN(qint64, change_stamp)
};

// A star package of the phone store.
class Data_v_mobile_shop_product : public Data {
    RECORD(Data_v_mobile_shop_product, Data, "v_mobile_shop_product")
    COLUMN(qint32, credit)
    COLUMN(QString, unit)
    COLUMN(QString, packageId)
    COLUMN(Value, flags)
    COLUMN(QString, text)
    COLUMN(bool, promo)
    COLUMN(qint32, creditOld)
    COLUMN(qint32, validFrom)
    COLUMN(qint32, validTo)
    COLUMN(QString, unitOld)
    COLUMN(bool, v_isUserOffer)
    COLUMN(QString, v_userOfferType)
    // The end of the offer, or the seconds that are left when the row arrives.
    COLUMN(qint64, v_userOfferExpireStamp)
    COLUMN(QString, v_origPackageId)

    // The end of the offer, on the server's clock.
    qint64 nEndStamp = 0;
    // When the row was read, on the same clock.
    qint64 nReadStamp = 0;

protected:
    void fill(const Value& row) override;
};

// The star packages of the phone store: a list for each group.
class Data_v_mobile_shop_products : public Data {
    RECORD(Data_v_mobile_shop_products, Data, "v_mobile_shop_products")
    COLUMN(Value, oProducts)

protected:
    void fill(const Value& row) override;
};

// A star package of the desktop store.
class Data_v_steam_shop_product : public Data_v_mobile_shop_product {
    RECORD(Data_v_steam_shop_product, Data_v_mobile_shop_product, "v_steam_shop_product")
    COLUMN(double, v_price)
    COLUMN(double, v_origPrice)
    COLUMN(QString, v_currency)
};

// The star packages of the desktop store: a list for each group.
class Data_v_steam_shop_products : public Data {
    RECORD(Data_v_steam_shop_products, Data, "v_steam_shop_products")
    COLUMN(Value, oProducts)

protected:
    void fill(const Value& row) override;
};

// A star package of a payment provider.
class Data_v_pt_core_model_product : public Data {
    RECORD(Data_v_pt_core_model_product, Data, "")
    COLUMN(QString, productName)
    COLUMN(QString, productId)
    COLUMN(QString, productImageUrl)
    COLUMN(QString, productImageWidth)
    COLUMN(QString, productImageHeight)
    COLUMN(QString, productThumbnailImageUrl)
    COLUMN(QString, productThumbnailImageWidth)
    COLUMN(QString, productThumbnailImageHeight)
    COLUMN(QString, productImageAlt)
    COLUMN(qint32, units)
    COLUMN(QString, unitTypeText)
    COLUMN(qint32, originalUnits)
    COLUMN(QString, price)
    COLUMN(QString, priceFormatted)
    COLUMN(QString, currency)
    COLUMN(QString, serviceType)
    COLUMN(QString, productProviderType)
    COLUMN(bool, isPromo)
    COLUMN(qint64, startTime)
    COLUMN(qint64, endTime)
    COLUMN(qint32, percentage)
    COLUMN(QString, acpCode)
    COLUMN(bool, v_isUserOffer)
    COLUMN(QString, v_oldPrice)
    COLUMN(QString, v_oldPriceFormatted)
    COLUMN(QString, v_userOfferType)
    COLUMN(qint64, v_userOfferExpireStamp)
};

// The star packages of the payment providers: a list for each group.
class Data_v_stars_shop_products : public Data {
    RECORD(Data_v_stars_shop_products, Data, "v_stars_shop_products")
    COLUMN(Value, discount)
    COLUMN(Value, groups)
    COLUMN(Value, oPackages)

protected:
    void fill(const Value& row) override;
};

// A payment provider.
class Data_v_pt_core_model_payment : public Data {
    RECORD(Data_v_pt_core_model_payment, Data, "")
    COLUMN(QString, providerId)
    COLUMN(QString, providerLogoUrl)
    COLUMN(QString, providerLogoWidth)
    COLUMN(QString, providerLogoHeight)
    COLUMN(QString, providerLogoAlt)
    COLUMN(QString, providerDefect)
    COLUMN(QString, providerPopupWidth)
    COLUMN(QString, providerPopupHeight)
    COLUMN(QString, paymentOptionTitle)
    COLUMN(QString, paymentOptionTextTop)
    COLUMN(QString, paymentOptionTextBottom)
    COLUMN(QString, moreInfoUrl)
    COLUMN(QString, moreInfoPopupWidth)
    COLUMN(QString, moreInfoPopupHeight)
    COLUMN(QString, durationText)
    COLUMN(QString, productId)
};

// The payment providers of the browser build.
class Data_v_stars_shop_product_providers : public Data {
    RECORD(Data_v_stars_shop_product_providers, Data, "v_stars_shop_product_providers")
    COLUMN_BUILT_FROM("provider", QList<Ref<Data_v_pt_core_model_payment>>, vProviders, IfAbsent::Clear)
};

// The star shop is in maintenance.
class Data_v_stars_shop_maintenance : public Data {
    RECORD(Data_v_stars_shop_maintenance, Data, "v_stars_shop_maintenance")
    COLUMN(QString, mode_text)
    COLUMN(QString, user_message_top)
    COLUMN(QString, user_message_bottom)
    COLUMN(QString, duration_text)
    COLUMN(QString, duration_string)
    COLUMN(QString, end_time_text)
    COLUMN(QString, end_datetime_string)
};

// A link to the publisher's shop.
class Data_v_rx_shop_link : public Data {
    RECORD(Data_v_rx_shop_link, Data, "v_rx_shop_link")
    COLUMN(QString, codeUrl)
};

// An achievement on the desktop store.
class Data_chk_steam_achievement : public Data {
    RECORD(Data_chk_steam_achievement, Data, "chk_steam_achievement")
    COLUMN(qint64, chk_steam_achievement_id)
    COLUMN(qint64, account_id)
    COLUMN(qint64, achievement_id)
};

// A banner of the ad server.
class Data_v_openx_banner : public Data {
    RECORD(Data_v_openx_banner, Data, "v_openx_banner")
    COLUMN(double, bannerid)
    COLUMN(double, campaignid)
    COLUMN(QString, contenttype)
    COLUMN(double, width)
    COLUMN(double, height)
    COLUMN(QString, clickUrl)
    COLUMN(QString, logUrl)
    COLUMN(QString, name)
    COLUMN(QString, filename)
    COLUMN(QString, url)

protected:
    void fill(const Value& row) override;
};

// A rewarded video to play.
class Data_v_ad_video : public Data {
    RECORD(Data_v_ad_video, Data, "v_ad_video")
    COLUMN(QString, video_provider)
    COLUMN(QString, video_url)
    COLUMN(QString, pub0)
};
