/*
 * Loads one picture per character of the number and holds all of them hidden until the last has
 * arrived, then lays them out as a centred row.
 */
#include "elements/trophy/GUIBitmapNumber.h"

#include "core/events/ElementEvent.h"
#include "core/ui/controls/GUIImage.h"

void GUIBitmapNumber::build()
{
    for (const QChar digit : std::as_const(sValue)) {
        const auto image = make<GUIImage>(this);
        image->styleGUIImage()->nTimeFadeIn = 0;
        image->bIsVisible(false);
        _digits.append(image);
        image->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUIBitmapNumber::onDigit});
        image->loadImage(sAssetPath + digit + u".swf"_s);
    }
}

void GUIBitmapNumber::onDigit()
{
    // The row's width is known only once every digit has loaded.
    if (++_nLoaded < sValue.size())
        return;
    double nWidth = 0;
    for (const Ref<GUIImage>& digit : _digits)
        nWidth += digit->width() * nAssetScaleX;
    // With a width of 100 and two digits 20 wide at scale 0.5, the row takes 20, so the digits
    // start at 40 and 50.
    double x = (_width - nWidth) / 2;
    for (const Ref<GUIImage>& digit : _digits) {
        digit->scaleX(nAssetScaleX);
        digit->scaleY(nAssetScaleY);
        digit->move(x, 0);
        digit->bIsVisible(true);
        x += digit->width() * nAssetScaleX;
    }
}
