#include "frame/loginReward/GUILoginDayElementMainPrize.h"

#include "core/events/ElementEvent.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/controls/GUIMovie.h"
#include "core/ui/text/MakeText.h"
#include "core/util/UtilsColor.h"
#include "frame/loginReward/LoginReward.h"
#include "game/records/DataReward.h"
#include "runtime/media/Movie.h"

namespace {

constexpr double CaptionY = 6, DayY = 36, DateY = 54, PackY = 78, NameFromBottom = 48;

const DropShadowFilter shadow{.distance = 2, .angle = 90, .color = 0x000000, .alpha = 0.5, .blurX = 6, .blurY = 6};

} // namespace

void GUILoginDayElementMainPrize::build()
{
    constexpr double CaptionWidth = 84, NameWidth = 140;
    constexpr bool Bold = true;
    // The build() of the other tiles is left out, since this one has other parts.
    GUIContent::build();
    _movie = make<GUIMovie>(getContainer());
    _movie->styleGUIMovie()->nTimeFadeIn = 0;
    _movie->setSize(_width, _height);
    _movie->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUILoginDayElementMainPrize::updateBlinking});
    _movie->loadMovie(u"images/bg_loginCompetition_11days_mainPrize.swf"_s);
    makeCaption(CaptionY, CaptionWidth, Bold)->setLocaText(u"label_main_price_caps"_s);
    _txtDay = makeCaption(DayY, _width, Bold);
    _txtDate = makeCaption(DateY, _width, !Bold);
    _txtName = makeCaption(_height - NameFromBottom, NameWidth, !Bold);
    buildClickLayer();
}

Ref<GUIText> GUILoginDayElementMainPrize::makeCaption(double y, double nWidth, bool bBold)
{
    const auto text = makeText(getContainer(), {(_width - nWidth) / 2, y, nWidth}, whiteText().bold(bBold).center());
    text->filters({shadow});
    return text;
}

void GUILoginDayElementMainPrize::showReward()
{
    // The box for the reward takes this share of the tile, and a pack is as wide as the box.
    constexpr double BoxShare = 0.39, PackShare = 1;
    const QRectF box((1 - BoxShare) / 2 * _width, PackY, BoxShare * _width, BoxShare * _height);
    const Data_login_marathon_item& item = *data().item;
    if (!LoginReward::makeCardOrPack(item, reward(), box, PackShare)) {
        const auto picture = make<GUIImage>(reward());
        picture->styleGUIImage()->bImageCentered = true;
        picture->setSize(box.width(), box.height());
        picture->move(box.x(), box.y());
        picture->loadImage(LoginReward::picture(item));
    }
    _txtName->setText(LoginReward::name(item));
    showWhetherSelected();
}

void GUILoginDayElementMainPrize::select()
{
    _bIsSelected = true;
    showWhetherSelected();
}

void GUILoginDayElementMainPrize::reset()
{
    _bIsSelected = false;
    showWhetherSelected();
}

void GUILoginDayElementMainPrize::showWhetherSelected()
{
    constexpr GlowFilter Glow{.color = 0xEFBA03, .alpha = 0.6, .blurX = 46, .blurY = 46, .strength = 2, .quality = 2};
    // Before the day is set, there is no prize.
    if (!reward())
        return;
    if (_bIsSelected)
        reward()->filters({Glow});
    else
        reward()->filters({shadow});
}

void GUILoginDayElementMainPrize::setCompleted(bool bIsCompleted)
{
    constexpr double Darker = 0.3;
    if (!bIsCompleted)
        return;
    _bIsCompleted = true;
    colorTransform(ColorUtils::getColorTransform(UtilsColor::COLOR_BLACK, Darker));
    updateBlinking();
}

void GUILoginDayElementMainPrize::updateBlinking()
{
    if (!_bIsCompleted || !_movie->getMovieClip())
        return;
    if (Node* const blinking = _movie->getMovieClip()->childByName(u"blinking"_s))
        blinking->visible(false);
}
