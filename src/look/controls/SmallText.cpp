#include "look/controls/SmallText.h"

#include "core/ui/text/MakeText.h"

Ref<GUIText> makeSmallText(KQSprite* parent, double x, double y, double w, bool bBold)
{
    return makeText(parent, {std::round(x), std::round(y), w}, greyText().small().wrapped().bold(bBold));
}

Ref<GUIText> makePageText(KQSprite* parent, double w, double h, const QString& sLocaId)
{
    constexpr double Margin = 24;
    const auto text = makeText(parent, {Margin, 0, w - 2 * Margin}, greyText().wrapped().center(), sLocaId);
    text->move(Margin, (h - text->textHeight()) / 2, true);
    return text;
}
