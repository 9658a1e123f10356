#include "views/club/screens/merchandising/GUIMdseNextSaleDisplay.h"

#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"

void GUIMdseNextSaleDisplay::build()
{
    constexpr double Gap = 2;
    const auto icon = make<GUIImage>(getContent());
    icon->styleGUIImage()->bImageCentered = true;
    icon->styleGUIImage()->tint(UtilsColor::COLOR_TEXT_DARKGREY_REGULAR);
    icon->setSize(_height, _height);
    icon->loadImage(u"icons/countdown_clock.swf"_s);
    _text = makeText(getContent(), {.x = _height + Gap, .h = _height}, greyText().small());
}

void GUIMdseNextSaleDisplay::setData(qint64 nTimestamp)
{
    if (nTimestamp > 0)
        _text->setLocaText(u"label_next_sale"_s,
                           Value::record({{u"0"_s, Conversion::stampTo_HOUR_MIN(double(nTimestamp))}}));
    else
        _text->setLocaText(u"label_next_sale_fill"_s);
    resize(_text->x() + _text->textWidth());
}
