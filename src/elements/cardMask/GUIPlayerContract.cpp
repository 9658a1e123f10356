/*
 * Draws a small panel with a centred picture above a shaded box of two rows, each an icon with a
 * text beside it. init() fixes the size, build() creates the picture and the rows in the colours
 * of _style, and setData() then only swaps the two texts, so it needs build() to have run.
 */
#include "elements/cardMask/GUIPlayerContract.h"

#include "core/drawing/Pen.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "game/rules/UtilsAssets.h"

static constexpr double Margin = 8, RowHeight = 18;

void GUIPlayerContract::init()
{
    GUI_KQ_Content::init();
    styleGUIContent()->rounding.setAll(0);
    _width = WIDTH;
    _height = HEIGHT;
}

void GUIPlayerContract::build()
{
    // The rows start at 10 + 30 + 8 = 48. Two rows of 18 end at 84, which leaves 10 of the HEIGHT
    // of 94 below them, as much as above the image.
    constexpr double ImageSize = 30, ImageY = 10, RowsY = ImageY + ImageSize + Margin;
    GUI_KQ_Content::build();
    const auto image = make<GUIImage>(getContainer());
    image->styleGUIImage()->bImageCentered = true;
    image->styleGUIImage()->tint(_style->nColorContractImage);
    image->setSize(ImageSize, ImageSize);
    image->move((_width - ImageSize) / 2, ImageY);
    image->loadImage(_style->sContractImage);
    Pen(getBGContainer()).drawRect(Margin, RowsY, _width - 2 * Margin, 2 * RowHeight, _style->nColorBackground);
    _txtDuration = addRow(u"icons/countdown_clock.swf"_s, RowsY);
    _txtWage = addRow(UtilsAssets::getCurrencyIcon(), RowsY + RowHeight);
}

Ref<GUIText> GUIPlayerContract::addRow(const QString& sIcon, double y)
{
    constexpr double IconSize = 12, IconX = 14, TextX = 35;
    const auto icon = make<GUIImage>(getContainer());
    icon->styleGUIImage()->bImageCentered = true;
    icon->styleGUIImage()->tint(_style->nColorContractInfo);
    icon->setSize(IconSize, IconSize);
    // Centres the icon in its row, with (18 - 12) / 2 = 3 above and below it.
    icon->move(Margin + IconX, y + (RowHeight - IconSize) / 2);
    icon->loadImage(sIcon);
    return makeText(getContainer(), {.x = Margin + TextX, .y = y, .h = RowHeight},
                    colorText(_style->nColorContractInfo).small());
}

void GUIPlayerContract::setData(int nWeeks, qint64 nWage)
{
    _txtDuration->setLocaText(u"label_numberweeks"_s, Value::record({{u"0"_s, nWeeks}}));
    _txtWage->setText(Conversion::number(nWage));
}
