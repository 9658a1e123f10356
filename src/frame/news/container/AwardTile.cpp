#include "frame/news/container/AwardTile.h"

#include "core/util/Lookup.h"
#include "elements/league/GUILeagueAwardImage.h"
#include "frame/rewards/RewardView.h"
#include "game/records/DataCareer.h"
#include "game/records/DataReward.h"
#include "game/records/DataShop.h"
#include "game/rules/UtilsTrophies.h"

namespace {

// Makes a tile without a size, so that the caller can complete its style first.
Ref<GUILeagueAwardImage> makeTile(Sprite* spParent)
{
    const auto tile = make<GUILeagueAwardImage>(spParent);
    StyleGUILeagueAwardImage& style = *tile->style();
    style.bHasOutline = true;
    style.lineDescriptorOutline = {1, 0xCCCCCC};
    style.roundingMask = Rounding(7, 7, 0, 0);
    return tile;
}

// Makes the row by which GUILeagueAwardImage shows a trophy.
Ref<Data_trophy_item> trophyOf(const Data_reward& reward, const Data_trophy_type& type)
{
    const Ref<Data_trophy_item> item = UtilsTrophies::convertTrophyTypeToTrophyDummyItem(type);
    // Lets GUITrophy show the special picture, if this type has one.
    item->is_kq_lumo_trophy = true;
    item->num_trophies = 1;
    item->counter = reward.virtual_trophy_counter;
    item->pic_ccode = reward.virtual_trophy_pic_ccode;
    const QString sSubfolder = type.type.isEmpty() ? QString() : type.type + u'/';
    if (item->asset_path.isEmpty())
        item->asset_path = u"trophies/"_s + type.category + u'/' + sSubfolder;
    return item;
}

} // namespace

Ref<GUILeagueAwardImage> makeAwardTile(Sprite* spParent, double nWidth, double nHeight)
{
    const Ref<GUILeagueAwardImage> tile = makeTile(spParent);
    tile->setSize(nWidth, nHeight);
    return tile;
}

Ref<GUILeagueAwardImage> makeRewardTile(Sprite* spParent, const Data_reward& reward)
{
    constexpr double Width = 130, Height = 148, Margin = 9;
    static constexpr Coded<Literal> Pictures[] = {{u"money", u"images/league_award_money_bottom.swf"},
                                                  {u"stars", u"tutorial/star_package_m.swf"},
                                                  {u"premium_account", u"shop/box_100.swf"}};
    if (const Coded<Literal>* picture = findCode(Pictures, reward.reward_type)) {
        const Ref<GUILeagueAwardImage> tile = makeAwardTile(spParent, Width, Height);
        const auto* premium = as<Data_premium_account>(reward.v_dataEntity);
        // Premium time of a fortnight has a picture of its own, with the number on it.
        const bool bIsFortnight = premium && premium->days == 14;
        tile->setAwardImageToLoad(bIsFortnight ? u"shop/kq_premium_14.swf"_s : QString(picture->value));
        return tile;
    }
    const Ref<GUILeagueAwardImage> tile = makeTile(spParent);
    tile->style()->bHasGreyOverlay = tile->style()->bHasAwardImage = false;
    tile->setSize(Width, Height);
    RewardView::makePicture(reward, tile, {Margin, Margin, Width - 2 * Margin, Height - 2 * Margin});
    return tile;
}

Ref<GUILeagueAwardImage> makeTrophyTile(Sprite* spParent, const QList<Ref<Data_reward>>& rewards, const QSizeF& size,
                                        const Rounding& rounding)
{
    // Goes backwards: of several trophies the last one is shown.
    for (auto reward = rewards.rbegin(); reward != rewards.rend(); ++reward) {
        const auto* type = as<Data_trophy_type>((*reward)->v_dataEntity);
        if ((*reward)->reward_type != u"trophy" || !type)
            continue;
        const Ref<GUILeagueAwardImage> tile = makeTile(spParent);
        tile->style()->bHasAwardTrophy = true;
        tile->style()->bHasAwardImage = false;
        tile->style()->roundingMask = rounding;
        tile->setSize(size.width(), size.height());
        tile->setTrophyToLoad(trophyOf(**reward, *type));
        return tile;
    }
    return nullptr;
}
