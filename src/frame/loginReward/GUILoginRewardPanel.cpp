#include "frame/loginReward/GUILoginRewardPanel.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "frame/loginReward/LoginReward.h"

#include <numbers>

namespace {

constexpr double Margin = 8, TextGap = 16, NameY = 16, LineY = 36, InfoY = 46;

} // namespace

void GUILoginRewardPanel::init()
{
    GUIInfoContainer::init();
    styleGUIContainer()->bHasTitleBar = false;
}

void GUILoginRewardPanel::build()
{
    GUIInfoContainer::build();
    const double nSide = _height - 2 * Margin;
    _box = QRectF(Margin, Margin, nSide, nSide);
    Pen(ShapePool::getShape(getContainer()))
        .drawRect(Margin, Margin, nSide, nSide,
                  ColorGradientDescriptor{{0xFBFBFB, 0xDDDDDD}, {1, 1}, {0, 255}, std::numbers::pi / 2});
    _picture = make<GUIImage>(getContainer());
    _picture->styleGUIImage()->bImageCentered = true;
    _picture->setSize(nSide, nSide);
    _picture->move(Margin, Margin);
    const double xText = _box.right() + TextGap, wText = _width - xText - TextGap;
    _txtName = makeText(getContainer(), {xText, NameY, wText}, greyBoldText());
    _shLine = ShapePool::getShape(getContainer());
    _txtInfo =
        makeText(getContainer(), {xText, InfoY, wText}, colorText(UtilsColor::COLOR_TEXT_DARKGREY_BOLD).wrapped(3));
}

void GUILoginRewardPanel::setData(const Data_login_marathon_item& item)
{
    // The width of a pack, as a share of the box's, and how far the line goes on behind the name.
    constexpr double PackShare = 0.55, LineLonger = 24;
    if (_cardOrPack)
        _cardOrPack->destroy();
    _cardOrPack = LoginReward::makeCardOrPack(item, getContainer(), _box, PackShare);
    _picture->loadImage(_cardOrPack ? QString() : LoginReward::largePicture(item));
    _txtName->setText(LoginReward::name(item));
    _txtInfo->setText(LoginReward::description(item));
    Pen pen(_shLine);
    pen.clear();
    pen.lineStyle(1, UtilsColor::COLOR_CONTAINER_LINE);
    const double x = _txtName->x();
    pen.drawLine(x, LineY, x + std::min(_txtName->textWidth() + LineLonger, _txtName->width()), LineY);
}
