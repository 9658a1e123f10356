#include "views/team/screens/formation/GUIPlaystyleLabel.h"

#include "core/drawing/Pen.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "look/controls/GUIBalanceBar.h"

void GUIPlaystyleLabel::build()
{
    constexpr double Icon = 14, Gap = 2;
    Pen(this).drawRoundRect(0, 0, _width, _height, rounding, {0xDADADA, 1});
    _imgStyle = make<GUIImage>(this);
    _imgStyle->styleGUIImage()->nTimeFadeIn = 0;
    _imgStyle->setSize(Icon, Icon);
    _imgStyle->move(Gap, (_height - Icon) / 2);
    _txtValue = makeText(this, {Icon + Gap, 0, _width - Icon - 2 * Gap, _height}, whiteText().small().bold().center());
}

void GUIPlaystyleLabel::setValue(int nValue, bool bActive)
{
    // The icons are those of the bar that shows the sum of these values.
    static const Ref<StyleGUIBalanceBar> bar = make<StyleGUIBalanceBar>();
    _imgStyle->styleGUIImage()->tint(!bActive     ? UtilsColor::COLOR_GRAY_MIDDLE
                                     : nValue < 0 ? UtilsColor::COLOR_BLUE_BALANCE_BAR1
                                                  : UtilsColor::COLOR_RED_BALANCE_BAR1);
    _imgStyle->loadImage(nValue < 0 ? bar->sImgUrlLeft : bar->sImgUrlRight);
    _imgStyle->bIsVisible(nValue != 0);
    _txtValue->setColor(bActive ? 0x575757 : 0x9A9A9A);
    _txtValue->setText(QString::number(std::abs(nValue)));
}
