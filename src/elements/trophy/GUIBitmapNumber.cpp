#include "elements/trophy/GUIBitmapNumber.h"

#include "core/events/ElementEvent.h"
#include "core/ui/controls/GUIImage.h"

#include <algorithm>

void GUIBitmapNumber::build()
{
    for (qsizetype i = 0; i < sValue.size(); ++i) {
        const auto digit = make<GUIImage>(getContent());
        digit->styleGUIImage()->nTimeFadeIn = 0;
        digit->hide();
        digit->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUIBitmapNumber::onDigit});
        _digits.append(digit);
    }
    for (qsizetype i = 0; i < sValue.size(); ++i)
        _digits[i]->loadImage(sAssetPath + sValue[i] + u".swf"_s);
}

void GUIBitmapNumber::onDigit()
{
    const auto isComplete = [](const Ref<GUIImage>& digit) { return digit->bIsComplete(); };
    if (!std::ranges::all_of(_digits, isComplete))
        return;
    double nTotal = 0;
    for (const Ref<GUIImage>& digit : std::as_const(_digits))
        nTotal += digit->width() * nAssetScaleX;
    double x = (_width - nTotal) / 2;
    for (const Ref<GUIImage>& digit : std::as_const(_digits)) {
        digit->scaleX(nAssetScaleX);
        digit->scaleY(nAssetScaleY);
        digit->move(x, 0);
        digit->show();
        x += digit->width() * nAssetScaleX;
    }
}
