#include "frame/news/container/AmountBox.h"

#include "core/drawing/Pen.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"

static constexpr double Icon = 22;

void AmountBox::build()
{
    Pen pen(getContent());
    pen.lineStyle(1, UtilsColor::COLOR_GRAY_MIDDLE);
    pen.drawRect(0, 0, _width, _height, UtilsColor::COLOR_WHITE);
    _text = makeText(this, {0, 0, Unset, _height}, greyText().bold());
    _icon = make<GUIImage>(this);
    _icon->styleGUIImage()->bImageCentered = true;
    _icon->styleGUIImage()->tint(_nIconColor);
    _icon->styleGUIImage()->nTimeFadeIn = 0;
    _icon->setSize(Icon, Icon);
    _icon->loadImage(_sIcon);
}

void AmountBox::setAmount(qint64 nAmount)
{
    constexpr double Gap = 4;
    _text->setText(Conversion::number(double(nAmount)));
    const double x = (_width - _text->textWidth() - Gap - Icon) / 2;
    _text->move(x, Unset, Rounded);
    _icon->move(x + _text->textWidth() + Gap, (_height - Icon) / 2, Rounded);
}
