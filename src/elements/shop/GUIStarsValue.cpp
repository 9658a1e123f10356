/*
 * Shows a number of stars with its unit on the right, both centred as a pair. build() makes the
 * texts without an x, since setValue() places them anew for each number.
 */
#include "elements/shop/GUIStarsValue.h"

#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"

void GUIStarsValue::build()
{
    constexpr double Radius = 1;
    constexpr Rgb TextColor = 0x5E3C00;
    styleGUIContent()->rounding.setAll(Radius);
    styleGUI_KQ_Content()->bDrawOutline = false;
    GUI_KQ_Content::build();
    const auto picture = make<GUIImage>(getContainer());
    picture->setSize(_width, _height);
    picture->loadImage(u"images/bg_premium_feature_box.swf"_s);
    const LabelLook look = colorText(TextColor).bold();
    _txtValue = makeText(getContainer(), {.h = _height}, look.size(StyleGUIText::STD_XXXL));
    _txtUnit = makeText(getContainer(), {.h = _height}, look.size(StyleGUIText::STD_XL), u"label_stars_caps"_s);
}

void GUIStarsValue::setValue(qint64 nStars)
{
    constexpr double Gap = 8, Margin = 4;
    constexpr int Smallest = 12;
    _txtValue->setText(Conversion::number(nStars));
    double w = 0;
    int nSize = StyleGUIText::getTextSize(StyleGUIText::STD_XXXL);
    // Tries the letters one point smaller each time, until the pair leaves 4 free on each side. 12
    // is the last size tried, and a number that is too wide even then keeps it. The unit has half
    // the size, rounded down.
    do {
        _txtValue->setTextSize(nSize);
        _txtUnit->setTextSize(nSize / 2);
        w = _txtValue->textWidth() + Gap + _txtUnit->textWidth();
    } while (w > _width - 2 * Margin && --nSize >= Smallest);
    const double x = std::round((_width - w) / 2);
    _txtValue->move(x);
    _txtUnit->move(x + _txtValue->textWidth() + Gap);
}
