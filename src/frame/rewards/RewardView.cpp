#include "frame/rewards/RewardView.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/ui/controls/GUIImage.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "core/util/Lookup.h"
#include "elements/booster/GUIBoosterPack.h"
#include "elements/booster/GUIBoosterpackFactory.h"
#include "game/records/DataCard.h"
#include "game/records/DataClub.h"
#include "game/records/DataReward.h"
#include "game/records/DataShop.h"
#include "game/stores/DataStorage.h"
#include "look/controls/card/GUICard.h"

namespace {

constexpr Literal CARD = u"card", STARS = u"stars", TROPHY = u"trophy", CAREER_POINTS = u"career_points";

QString picturePath(const Data_reward& reward)
{
    static constexpr Coded<Literal> Pictures[] = {{u"money", u"images/league_award_money_bottom.swf"},
                                                  {u"stars", u"tutorial/star_package_s.swf"},
                                                  {u"premium_account", u"shop/box_100.swf"}};
    if (reward.reward_type == TROPHY)
        return DataStorage::dataAccount()->v_is_topmanager ? u"tutorial/trophy_reward_topmanager.swf"_s
                                                           : u"tutorial/trophy_reward_starter.swf"_s;
    const Coded<Literal>* found = findCode(Pictures, reward.reward_type);
    return found ? QString(found->value) : QString();
}

Ref<GUIImage> makeImage(Sprite* spParent, const QRectF& box, const QString& sPath, bool bCentered = true)
{
    const auto image = make<GUIImage>(spParent);
    image->styleGUIImage()->bImageCentered = bCentered;
    image->setSize(box.width(), box.height());
    image->move(box.x(), box.y());
    image->loadImage(sPath);
    return image;
}

} // namespace

QString RewardView::label(const Data_reward& reward)
{
    static constexpr Coded<Literal> Labels[] = {{CARD, u"label_card"}, {CAREER_POINTS, u"label_careerpoints"}};
    return GLocale::getLang(lookup(Labels, reward.reward_type, u"label_reward"));
}

QString RewardView::value(const Data_reward& reward)
{
    const double nAmount = double(reward.amount);
    if (reward.reward_type == u"money")
        return Conversion::currency(nAmount);
    if (reward.reward_type == STARS || reward.reward_type == CAREER_POINTS)
        return Conversion::number(nAmount);
    if (reward.reward_type == TROPHY)
        return u"1 "_s + GLocale::getLang(u"label_trophy"_s);
    if (const auto* card = as<Data_card>(reward.v_dataEntity))
        return GLocale::getLang(u"label_card_"_s + card->name + u"_short"_s);
    if (const auto* pack = as<Data_boosterpack>(reward.v_dataEntity))
        return GLocale::getLang(u"label_pack_"_s + pack->boosterpack_name);
    if (const auto* premium = as<Data_premium_account>(reward.v_dataEntity))
        return GLocale::getLang(u"label_premium_plusx"_s, Value::record({{u"days"_s, premium->days}}));
    // Other kinds of rewards have no word beside the amount.
    return Conversion::number(nAmount);
}

QString RewardView::valueAlone(const Data_reward& reward)
{
    return reward.reward_type == CAREER_POINTS ? label(reward) + u": "_s + value(reward) : value(reward);
}

Ref<GUIElement> RewardView::makeValue(const Data_reward& reward, Sprite* spParent, const QRectF& box,
                                      const LabelLook& look, bool bStandsAlone)
{
    constexpr double Gap = 4, Margin = 6, IconShare = 0.6;
    const auto holder = make<GUIElement>(spParent);
    holder->move(box.x(), box.y());
    const double nIcon = reward.reward_type == STARS ? std::round(IconShare * box.height()) : 0;
    const double nRoom = box.width() - 2 * Margin - (nIcon > 0 ? nIcon + Gap : 0);
    const Ref<GUIText> text = makeText(holder, {Margin, 0, nRoom, box.height()}, look.center());
    text->setText(bStandsAlone ? valueAlone(reward) : value(reward));
    text->fitIntoLine();
    if (nIcon > 0) {
        const Ref<GUIImage> star = make<GUIImage>(holder);
        star->styleGUIImage()->tint(look.nColor);
        star->setSize(nIcon, nIcon);
        star->move(Margin + (nRoom + text->textWidth()) / 2 + Gap, (box.height() - nIcon) / 2, GUIElement::Rounded);
        star->loadImage(u"icons/header_star.swf"_s);
    }
    return holder;
}

void RewardView::makeTile(const Data_reward& reward, Sprite* spParent, const QRectF& box, double nInset)
{
    constexpr double Radius = 4;
    constexpr bool Centered = true;
    makeImage(spParent, box, u"images/bg_reward.swf"_s, !Centered);
    Pen outline(ShapePool::getShape(spParent));
    outline.lineStyle(1, 0xBBBBBB);
    outline.drawRoundRect(box.x(), box.y(), box.width(), box.height(), Rounding(Radius, Radius, Radius, Radius));
    makePicture(reward, spParent, box.adjusted(nInset, nInset, -nInset, -nInset));
}

Ref<GUIElement> RewardView::makePicture(const Data_reward& reward, Sprite* spParent, const QRectF& box)
{
    if (const QString sPath = picturePath(reward); !sPath.isNull())
        return makeImage(spParent, box, sPath);
    if (const Ref<Data_card> card = as<Data_card>(reward.v_dataEntity)) {
        const auto view = make<GUICard>(spParent);
        view->setData(card);
        view->move(box.center().x() - view->width() / 2, box.center().y() - view->height() / 2, GUIElement::Rounded);
        return view;
    }
    if (const Ref<Data_boosterpack> pack = as<Data_boosterpack>(reward.v_dataEntity)) {
        const Ref<GUIBoosterPack> view = GUIBoosterpackFactory::createByData(pack, spParent);
        view->setSize(box.width() / 2, box.height());
        view->setData(pack);
        view->move(box.x() + box.width() / 4, box.y());
        return view;
    }
    return nullptr;
}
