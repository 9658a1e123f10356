#include "frame/loginReward/GUIWindowDailyLoginReward.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementEvent.h"
#include "core/pools/SpritePool.h"
#include "core/storage/Settings.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "frame/loginReward/GUIDailyLoginDataVizElement.h"
#include "game/gateway/LoginRewardGateway.h"
#include "game/records/DataConfig.h"
#include "game/records/DataStadium.h"
#include "game/stores/DataStorage.h"
#include "runtime/time/Tween.h"

namespace {

constexpr double Width = 600, Height = 430, Margin = 24;

QString moneyPicture()
{
    const QString sIso = Settings::CURRENCY_ISO();
    return sIso == u"EUR"   ? u"images/dailylogin_euro.swf"_s
           : sIso == u"GBP" ? u"images/dailylogin_pfund.swf"_s
                            : u"images/dailylogin_dollar.swf"_s;
}

// Whether the club has built the kiosk, where it gets a scratch card every day.
bool bHasKiosk()
{
    constexpr int KioskPosition = 543;
    const auto buildings = DataStorage::dataVectClubBuilding()->getElements<Data_club_building>();
    return std::ranges::any_of(
        buildings, [](const auto& building) { return building->position == KioskPosition && building->level > 0; });
}

} // namespace

void GUIWindowDailyLoginReward::constructed()
{
    GUIPictureWindow::constructed();
    styleGUIWindow()->bIsModal = true;
    styleGUIWindow()->bDrawOkButton = styleGUIWindow()->bDrawCloseButton = false;
    setSize(Width, Height);
    setLocaTitle(u"label_loginbonus_caps"_s);
}

void GUIWindowDailyLoginReward::build()
{
    GUIPictureWindow::build();
    // The window is invisible until onPicture() fills it.
    alpha(0);
    const Ref<GUIImage> picture = makeBackground();
    buildBubble();
    // The window also opens if its picture can't be loaded, since it still has a reward to give.
    picture->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUIWindowDailyLoginReward::onPicture});
    picture->addEventListener(ElementEvent::ERROR_EVENT, {this, &GUIWindowDailyLoginReward::onPicture});
    picture->loadImage(u"images/dailylogin_bg.swf"_s);
}

// Builds the text that the mentor on the picture says.
void GUIWindowDailyLoginReward::buildBubble()
{
    constexpr double X = 210, Y = 36, W = 350, H = 90, Peak = 24, Padding = 16;
    const Ref<KQSprite> bubble = SpritePool::getSprite(getContainer());
    bubble->x(X);
    bubble->y(Y);
    Pen pen(bubble);
    pen.lineStyle(1, UtilsColor::COLOR_CONTAINER_LINE);
    pen.drawSpeechBalloon(0, 0, W, H, -Peak, H / 2, Style::ROUNDING(), int(Peak), UtilsColor::COLOR_WHITE);
    makeText(bubble, {Padding, 0, W - 2 * Padding, H}, greyBoldText().small().wrapped().center(),
             u"text_loginbonus_caps"_s);
}

void GUIWindowDailyLoginReward::onPicture()
{
    constexpr double Y = 200, H = 170, Gap = 12, ShownFor = 4;
    // A picture that has failed may still come. By then all is shown.
    if (alpha() > 0)
        return;
    const Value boni = DataStorage::dataConfigClub()->login_boni;
    struct Part {
        QString sPicture;
        int nValue;
        bool bEnabled = true;
    };
    const Part parts[] = {
        {moneyPicture(), boni[u"login_bonus_money"_s].toInt()},
        {u"images/dailylogin_levelpoint.swf"_s, boni[u"login_bonus_careerpoints"_s].toInt()},
        {u"images/dailylogin_managerpoint.swf"_s, boni[u"login_bonus_matchpoints"_s].toInt()},
        {u"images/dailylogin_scratch_card_active.swf"_s, 1, bHasKiosk()},
    };
    alpha(1);
    constexpr double nParts = std::size(parts), W = (Width - 2 * Margin - (nParts - 1) * Gap) / nParts;
    double x = Margin;
    for (const Part& part : parts) {
        const auto tile = make<GUIDailyLoginDataVizElement>(getContainer());
        tile->setSize(W, H);
        tile->move(x, Y);
        tile->setData(part.sPicture, part.nValue, part.bEnabled);
        x += W + Gap;
    }
    delayedCall(ShownFor, {this, &GUIWindowDailyLoginReward::collect});
}

void GUIWindowDailyLoginReward::collect()
{
    constexpr double UntilClosed = 1;
    _call.start(LoginRewardGateway::collectDaily(), {}, {}, u"dailyLoginReward"_s);
    // The window need not wait for the answer: if the order is refused, the player reads that anyway.
    delayedCall(UntilClosed, {this, &GUIWindowDailyLoginReward::onTimeOver});
}
