#include "core/ui/text/StyleGUIText.h"

#include "core/config/Config.h"
#include "runtime/text/TextFormat.h"

int StyleGUIText::getTextSize(quint32 nIdFormat)
{
    // In the order of the size classes.
    static constexpr int aSizes[] = {12, 11, 10, 14, 18, 24, 36, 9};
    return nIdFormat < std::size(aSizes) ? aSizes[nIdFormat] : aSizes[STD];
}

int StyleGUIText::resolveSize()
{
    if (nSize == -1)
        nSize = getTextSize(nIdFormat);
    return nSize;
}

TextFormat StyleGUIText::format()
{
    return {.family = Config::FONT,
            .size = resolveSize(),
            .bold = bBold,
            .hinted = !bAnimated,
            .color = nColor,
            .alpha = nAlpha};
}

Ref<StyleGUIText> StyleGUIText::copy() const
{
    const auto other = make<StyleGUIText>();
    static_cast<TextLook&>(*other) = *this;
    return other;
}
