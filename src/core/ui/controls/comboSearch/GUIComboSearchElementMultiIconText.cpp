/*
 * Lays out a row as columns from left to right, each with an image or a line of text, as the
 * style's column list says.
 */
#include "core/ui/controls/comboSearch/GUIComboSearchElementMultiIconText.h"

#include "core/ui/text/GUIText.h"

void GUIComboSearchElementMultiIconText::build()
{
    const Ref<StyleGUIComboSearchMultiIconText> style =
        oData()[u"style"_s].toObject<StyleGUIComboSearchMultiIconText>();
    // Must come before the base class's build(), which draws the background with these colours.
    setCustomColors(UsualColor, style->nCustomHlColor);
    GUIComboBoxElement::build();

    const Value oColumns = getDisplayingData();
    double x = 0;
    for (std::size_t i = 0; i < style->aColumns.size(); ++i) {
        const StyleGUIComboSearchMultiIconText::Column& column = style->aColumns[i];
        // A column's width is a share of the row: 0.25 of 200 gives 50, and paddings of 5 and 3
        // leave 42 inside.
        const double nWidth = column.nWidth * width();
        const double nInner = nWidth - column.nPaddingLeft - column.nPaddingRight;
        // The data is keyed by the column's index as text, starting with "0".
        const QString sContent = oColumns[QString::number(i)].toText();
        if (column.bIsImage) {
            constexpr double ShareHeight = 0.6;
            const auto image = make<GUIImage>(getContent());
            image->styleGUIImage(style->styleGUIImage);
            // Centres the image: in a row 30 high it is 18 high and starts at y 6.
            image->move(x + column.nPaddingLeft, (1 - ShareHeight) / 2 * height());
            image->setSize(nInner, ShareHeight * height());
            image->loadImage(sContent);
        } else {
            const auto text = make<GUIText>(getContent());
            text->styleGUIText(style->styleGUIText->copy());
            text->move(x + column.nPaddingLeft, 0);
            text->setSize(nInner, height());
            text->setText(sContent);
            text->fitIntoLine();
        }
        x += nWidth;
    }
}
