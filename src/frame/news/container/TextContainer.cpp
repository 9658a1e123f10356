#include "frame/news/container/TextContainer.h"

#include "core/drawing/Pen.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"

static constexpr double Row = 22, CaptionHeight = 24, Gap = 14;
static constexpr int TextSize = 13;

EventFigure EventFigure::fromField(const Value& field)
{
    const QString sType = field[u"type"_s].toText();
    const double nValue = field[u"value"_s].toNumber();
    return {.sCaption = GLocale::getLang(field[u"label"_s].toText()),
            .sValue = sType == u"currency" ? Conversion::currency(nValue)
                      : sType == u"number" ? Conversion::number(nValue)
                                           : QString(),
            .sIcon = field[u"icon"_s].toText()};
}

void TextContainer::build()
{
    _height = 0;
    for (const EventFigure& figure : _figures) {
        double y = _height > 0 ? _height + Gap : 0;
        if (!figure.sCaption.isEmpty()) {
            const auto caption =
                makeText(this, {0, y, _width, CaptionHeight},
                         colorText(figure.nCaptionColor).pixels(TextSize).bold(figure.bIsCaptionBold).center());
            caption->setText(figure.sCaption);
            caption->fitIntoLine();
            y += CaptionHeight;
        }
        addValue(figure, y);
        _height = y + Row;
    }
}

void TextContainer::addValue(const EventFigure& figure, double y)
{
    constexpr double Icon = 18, BeforeIcon = 4, Inset = 4;
    Pen pen(this);
    pen.lineStyle(1, UtilsColor::COLOR_CONTAINER_LINE);
    pen.drawRoundRect(0, y, _width, Row, Rounding(2, 2, 2, 2), {UtilsColor::COLOR_WHITE, 0.75});
    const LabelLook look = colorText(figure.nValueColor).pixels(TextSize).bold(figure.bIsValueBold);
    const bool bHasIcon = !figure.sIcon.isEmpty();
    // The icon begins in the middle, and the value ends before it.
    const double nRoom = bHasIcon ? _width / 2 - BeforeIcon : _width;
    const auto value = makeText(this, {Inset, y, nRoom - 2 * Inset, Row}, bHasIcon ? look.right() : look.center());
    value->setText(figure.sValue);
    value->fitIntoLine();
    if (!bHasIcon)
        return;
    const auto icon = make<GUIImage>(this);
    icon->styleGUIImage()->bImageCentered = true;
    icon->styleGUIImage()->tint(figure.nIconColor);
    icon->styleGUIImage()->nTimeFadeIn = 0;
    icon->setSize(Icon, Icon);
    icon->move(_width / 2, y + (Row - Icon) / 2);
    icon->loadImage(figure.sIcon);
}
