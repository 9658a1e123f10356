#include "views/career/screens/achievements/GUIAchievementsRewards.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "elements/booster/GUIBoosterPack.h"
#include "elements/booster/GUIBoosterpackFactory.h"
#include "game/records/DataCard.h"
#include "game/records/DataCareer.h"
#include "game/records/DataReward.h"
#include "look/panels/GUI_KQ_Content.h"
#include "views/career/screens/achievements/AchievementReward.h"
#include "views/career/screens/achievements/GUIAchievementsDetailsWidget.h"

static constexpr double GroundWidth = 274, RewardWidth = 90, RewardHeight = 100;

// Makes a picture in one colour, or with std::nullopt in its own ones.
static Ref<GUIImage> makePicture(Sprite* spParent, const QRectF& box, const QString& sPath,
                                 const std::optional<Rgb>& nTint = UtilsColor::COLOR_GRAY_MIDDLE)
{
    const auto picture = make<GUIImage>(spParent);
    picture->styleGUIImage()->bImageCentered = true;
    picture->styleGUIImage()->bImageTinted = nTint.has_value();
    picture->styleGUIImage()->nTintColor = nTint.value_or(0);
    picture->setSize(box.width(), box.height());
    picture->move(box.x(), box.y());
    picture->loadImage(sPath);
    return picture;
}

void GUIAchievementsRewards::setData(const Data_club_achievement* achievement)
{
    if (const Ref<GUIElement> old = std::exchange(_content, nullptr))
        old->destroy();
    if (!achievement)
        return;
    _content = make<GUIElement>(this);
    // Every achievement brings career points, which the gateway names first. They have no picture, and are left out.
    // Of a list that begins otherwise nothing is shown, on purpose.
    QList<Ref<Data_reward>> rewards = achievement->v_rewards;
    if (!rewards.isEmpty() && rewards.first()->reward_type != u"career_points")
        rewards.clear();
    rewards.removeIf([](const Ref<Data_reward>& reward) { return AchievementReward::of(*reward).sImage.isNull(); });
    buildState(*achievement, !rewards.isEmpty());
    if (!rewards.isEmpty())
        buildRewards(rewards);
}

void GUIAchievementsRewards::invite()
{
    constexpr double Icon = 66, Gap = 16;
    // Leaves an achievement that is shown here. The invitation itself may also be there already.
    if (_content)
        return;
    const auto box = make<GUI_KQ_Content>(this);
    box->setSize(_width, _height);
    _content = box;
    makePicture(box->getContainer(), {Gap, (_height - Icon) / 2, Icon, Icon}, u"menu/ab_cup.swf"_s);
    constexpr double x = Icon + 2 * Gap;
    makeText(box->getContainer(), {x, 0, _width - x - Gap, _height},
             greyText().wrapped().vAlign(GUI_Enum_Alignment::MIDDLE), u"text_choose_achievement"_s)
        ->fitInto(_height);
}

void GUIAchievementsRewards::buildState(const Data_club_achievement& achievement, bool bHasRewards)
{
    constexpr double Gap = 16, Icon = 66, Line = 18;
    const double x = GroundWidth + Gap, w = _width - x;
    if (achievement.state == GUIAchievementsDetailsWidget::STATE_ACTIVE) {
        if (bHasRewards)
            makeText(_content, {x, 0, w}, noteText(), u"text_not_achieved"_s)->fitInto(_height);
        return;
    }
    makePicture(_content, {x, 0, w, Icon}, u"menu/ab_cup.swf"_s);
    makeText(_content, {x, Icon + 4, w, Line}, greyText().center(), u"text_achieved"_s);
    makeText(_content, {x, Icon + 4 + Line, w, Line}, greyBoldText().center())
        ->setText(Conversion::stampToDateString(achievement.passed_stamp));
}

void GUIAchievementsRewards::buildRewards(const QList<Ref<Data_reward>>& rewards)
{
    constexpr double Edge = 6;
    const auto ground = make<GUIImage>(_content);
    ground->setSize(GroundWidth, _height);
    ground->loadImage(u"images/bg_premium_info.swf"_s);
    const double xMiddle = (GroundWidth - RewardWidth) / 2, xRight = GroundWidth - RewardWidth;
    if (rewards.size() == 1) {
        buildReward(*rewards[0], xMiddle);
    } else if (rewards.size() == 2) {
        buildReward(*rewards[0], Edge);
        buildReward(*rewards[1], xRight - Edge);
        buildPlus();
    } else {
        // Three rewards take the whole width. There is no room for more.
        buildReward(*rewards[0], 0);
        buildReward(*rewards[1], xRight);
        buildReward(*rewards[2], xMiddle);
    }
}

void GUIAchievementsRewards::buildReward(const Data_reward& reward, double x)
{
    constexpr double NameHeight = 36, Bottom = 4;
    const double y = (_height - RewardHeight) / 2;
    const AchievementReward shown = AchievementReward::of(reward);
    const auto name = makeText(_content, {x, y, RewardWidth, NameHeight},
                               greyBoldText().small().wrapped(2).center().vAlign(GUI_Enum_Alignment::MIDDLE));
    name->setText(shown.sName);
    name->fitInto(NameHeight);
    const QRectF box(x, y + NameHeight, RewardWidth, RewardHeight - NameHeight - Bottom);
    if (const Ref<Data_boosterpack> pack = as<Data_boosterpack>(reward.v_dataEntity)) {
        constexpr double PackWidth = 40;
        const Ref<GUIBoosterPack> view = GUIBoosterpackFactory::createByData(pack, _content);
        view->setSize(PackWidth, box.height());
        view->setData(pack);
        view->move(box.center().x() - PackWidth / 2, box.y());
    } else if (reward.reward_type == u"stars")
        makePicture(_content, box, u"tutorial/star_package_m.swf"_s, std::nullopt);
    else
        makePicture(_content, box, shown.sImage);
}

void GUIAchievementsRewards::buildPlus()
{
    constexpr double Radius = 20, Bottom = 18, Icon = 20;
    const QPointF centre(GroundWidth / 2, _height - Bottom - Radius);
    Pen(ShapePool::getShape(_content)).drawCircle(centre.x(), centre.y(), Radius, 0x4A84B6);
    makePicture(_content, {centre.x() - Icon / 2, centre.y() - Icon / 2, Icon, Icon}, u"icons/add_filter.swf"_s,
                UtilsColor::COLOR_WHITE);
}
