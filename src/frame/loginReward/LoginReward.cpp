#include "frame/loginReward/LoginReward.h"

#include "core/datas/DataVect.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "elements/booster/GUIBoosterPack.h"
#include "elements/booster/GUIBoosterpackFactory.h"
#include "game/records/DataCard.h"
#include "game/records/DataReward.h"
#include "game/stores/ConstantDataStorage.h"
#include "look/controls/card/GUICard.h"
#include "runtime/base/Chance.h"

namespace {

constexpr Literal MONEY = u"money", BOOSTER = u"booster", CARD = u"card", STARS = u"stars", PREMIUM = u"pa";

// Turns the element a little to the left or to the right, as if somebody had put it there.
void tilt(GUIElement* element)
{
    constexpr int Least = 2, Most = 10;
    element->rotation(chance().bounded(Least, Most + 1) * (chance().bounded(2) ? 1 : -1));
}

Ref<Data_card> cardOf(const Data_login_marathon_item& item)
{
    return item.type == CARD ? ConstantDataStorage::dataVectCards()->getElementById<Data_card>(item.item_id) : nullptr;
}

QString packText(const QString& sPrefix, const Data_boosterpack* pack, const Value& oReplace = {})
{
    return pack ? GLocale::getLang(sPrefix + pack->boosterpack_name, oReplace) : QString();
}

} // namespace

Ref<GUIElement> LoginReward::makeCardOrPack(const Data_login_marathon_item& item, Sprite* spParent, const QRectF& box,
                                            double nPackShare, double nCardScale)
{
    const Ref<Data_card> card = cardOf(item);
    if (!card && (item.type != BOOSTER || !item.booster))
        return nullptr;
    // The holder lies in the middle of the box, since an element turns about its origin.
    const auto holder = make<GUIElement>(spParent);
    holder->move(box.center().x(), box.center().y());
    if (card) {
        const auto view = make<GUICard>(holder, GUICard::PREVIEW);
        view->setData(card);
        view->move(-view->width() / 2, -view->height() / 2);
        holder->scaleX(nCardScale);
        holder->scaleY(nCardScale);
    } else {
        const double nWidth = nPackShare * box.width();
        const Ref<GUIBoosterPack> view = GUIBoosterpackFactory::createByData(item.booster, holder);
        view->setSize(nWidth, box.height());
        view->setData(item.booster);
        view->move(-nWidth / 2, -box.height() / 2);
    }
    tilt(holder);
    holder->mouseEnabled(false);
    holder->mouseChildren(false);
    return holder;
}

QString LoginReward::picture(const Data_login_marathon_item& item)
{
    if (item.type == MONEY)
        return u"images/league_award_money_bottom.swf"_s;
    if (item.type == STARS)
        return u"tutorial/star_package_m.swf"_s;
    if (item.type == PREMIUM)
        return u"shop/box_100.swf"_s;
    return {};
}

QString LoginReward::largePicture(const Data_login_marathon_item& item)
{
    // This picture has the number of days on it.
    return item.type == PREMIUM && item.amount == 14 ? u"shop/kq_premium_14.swf"_s : picture(item);
}

QString LoginReward::shortName(const Data_login_marathon_item& item)
{
    if (item.type == MONEY)
        return Conversion::currency(double(item.amount));
    if (item.type == BOOSTER)
        return packText(u"label_pack_"_s, item.booster);
    if (item.type == CARD)
        return GLocale::getLang(u"label_card_"_s + item.v_card_name + u"_long"_s);
    if (item.type == STARS)
        return QString::number(item.amount);
    return item.type == PREMIUM ? GLocale::getLang(u"label_prem_updated"_s) : QString();
}

QString LoginReward::name(const Data_login_marathon_item& item)
{
    if (item.type == STARS)
        return shortName(item) + u' ' + GLocale::getLang(u"label_stars_caps"_s);
    const bool bHasNumber = item.type == CARD && item.amount > 1;
    return (bHasNumber ? u"%1x "_s.arg(item.amount) : QString()) + shortName(item);
}

QString LoginReward::description(const Data_login_marathon_item& item)
{
    if (item.type == BOOSTER && item.booster) {
        const Data_boosterpack& pack = *item.booster;
        return packText(u"text_pack_"_s, item.booster,
                        Value::record({{u"amount"_s, pack.v_cards_in_pack},
                                       {u"rarity"_s, GLocale::getLang(u"label_rarity_"_s + pack.rarity)}}));
    }
    // For a card the number in its text is how much it does, and not how many cards there are.
    if (const Ref<Data_card> card = cardOf(item))
        return GLocale::getLang(u"text_card_"_s + card->name, Value::record({{u"0"_s, card->v_desc_replacement_val}}));
    if (item.type == STARS)
        return GLocale::getLang(u"text_use_stars_1"_s);
    if (item.type == PREMIUM)
        return GLocale::getLang(u"label_daysduration"_s, Value::record({{u"days"_s, item.amount}}));
    return {};
}
