/*
 * Shows one picture in a grid cell, from a plain path or a record. build() makes the image, and
 * setValue() stores the path as the sort value, applies a record's keys and loads the picture. A
 * plain path leaves tint, margin and place as an earlier record set them.
 */
#include "core/ui/controls/datagrid/GUIDataGridCell_Image.h"

#include "core/ui/controls/GUIImage.h"
#include "core/util/Given.h"
#include "core/util/MathUtils.h"

CellImage::operator Value() const
{
    return recordOfGiven({{u"sUrl"_s, sUrl},
                          {u"nColor"_s, nColor},
                          {u"nMargin"_s, nMargin},
                          {u"xOffset"_s, xOffset},
                          {u"yOffset"_s, yOffset},
                          {u"bClickable"_s, bClickable}});
}

void GUIDataGridCell_Image::build()
{
    _img = make<GUIImage>(this);
    if (auto* shared = style<StyleGUIImage>())
        _img->styleGUIImage(shared);
    else
        _img->styleGUIImage()->nTimeFadeIn = 0;
    _img->styleGUIImage()->bImageCentered = true;
    _img->bBitmapDataCaching(true);
    // Builds the image. placeImage() gives it its size, now and with each new margin.
    _img->setSize(0, 0);
    placeImage();
}

void GUIDataGridCell_Image::placeImage()
{
    // Rounds to whole sizes: a width of 50.4 with a margin of 6 gives 38.
    _img->resize(MathUtils::round(_width - 2 * nMargin()), MathUtils::round(_height - 2 * nMargin()));
    _img->move(nMargin(), nMargin(), Rounded);
}

void GUIDataGridCell_Image::setValue(const Value& oValue)
{
    if (!oValue.isText() && !oValue.isRecord())
        return;
    _oSort = keyOf(oValue);
    const QString sUrl = _oSort.toText();
    _img->bIsVisible(!sUrl.isEmpty());
    if (sUrl.isEmpty())
        return;
    if (oValue.isRecord())
        applyKeys(oValue);
    _img->loadImage(sUrl);
}

void GUIDataGridCell_Image::applyKeys(const Value& oValue)
{
    StyleGUIImage& style = *_img->styleGUIImage();
    style.bImageTinted = oValue.has(u"nColor"_s);
    if (style.bImageTinted) {
        style.nTintColor = oValue[u"nColor"_s].toUInt();
        _img->tintImage();
    } else {
        _img->removeTintingOfImage();
    }
    // Has to precede the offsets, because placeImage() moves the picture back to the margin. The
    // offsets replace that place and are not added to it: margin 6 with xOffset 10 puts x at 10,
    // while y stays 6.
    if (oValue.has(u"nMargin"_s)) {
        nMargin(oValue[u"nMargin"_s].toNumber());
        placeImage();
    }
    if (oValue.has(u"xOffset"_s))
        _img->move(oValue[u"xOffset"_s].toNumber());
    if (oValue.has(u"yOffset"_s))
        _img->move(Unset, oValue[u"yOffset"_s].toNumber());
    // Follows the resizing, since the area for taps is drawn in the picture's current size.
    setupEventListener(oValue[u"bClickable"_s].toBool(), _img);
}
