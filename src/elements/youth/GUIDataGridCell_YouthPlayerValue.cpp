/*
 * Packs a typed value into a record and shows such a record as a text, a picture or a partly
 * filled circle. The text exists from build() on, while the picture and the circle are made for
 * the first value that needs them and are then reused. setValue() is the entry: it switches the
 * visible control by type and hands over to the matching method.
 */
#include "elements/youth/GUIDataGridCell_YouthPlayerValue.h"

#include "core/storage/Settings.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/controls/GUIValueCircle.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Given.h"

static constexpr double Margin = 8;

CellYouthPlayerValue::operator Value() const
{
    return recordOfGiven({{u"type"_s, type},
                          {u"value"_s, value},
                          {u"sort"_s, sort},
                          {u"content_color"_s, content_color},
                          {u"scale"_s, scale}});
}

void GUIDataGridCell_YouthPlayerValue::build()
{
    _txt = makeText(this, {2, 0, _width - 4, _height}, whiteText().bold().center());
}

void GUIDataGridCell_YouthPlayerValue::setValue(const Value& oValue)
{
    const QString sType = oValue[u"type"_s].toText();
    // The sort key is separate from what is shown, so that a picture can have a rank too.
    _oSort = keyOf(oValue);
    // The same cell may have shown another type before, so the visibility of each existing control
    // is set anew. The others are hidden, not destroyed.
    _txt->bIsVisible(sType == u"text");
    if (_img)
        _img->bIsVisible(sType == u"image");
    if (_valueCircle)
        _valueCircle->bIsVisible(sType == u"progress");
    if (sType == u"image")
        return showImage(oValue[u"value"_s].toText(), oValue[u"scale"_s].toNumber());
    if (sType == u"progress")
        return showProgress(oValue[u"value"_s].toNumber());
    // White is set explicitly, or a reused cell would keep the colour of its last text.
    _txt->setColor(oValue.has(u"content_color"_s) ? oValue[u"content_color"_s].toUInt() : UtilsColor::COLOR_WHITE);
    _txt->setText(oValue[u"value"_s].toText());
    _txt->fitTextSize(StyleGUIText::getTextSize(StyleGUIText::STD));
}

void GUIDataGridCell_YouthPlayerValue::showImage(const QString& sPath, double nScale)
{
    if (!_img) {
        _img = make<GUIImage>(this);
        _img->styleGUIImage()->bImageCentered = true;
        _img->styleGUIImage()->nTimeFadeIn = 0;
        _img->styleGUIImage()->tint(UtilsColor::COLOR_WHITE);
        if (Settings::FILTER_ON())
            _img->filters({DropShadowFilter{.distance = 2,
                                            .angle = 90,
                                            .color = 0,
                                            .alpha = 0.4,
                                            .blurX = 3,
                                            .blurY = 3,
                                            .strength = 1,
                                            .quality = 1}});
        // The picture is kept for the whole run, since many rows show the same one.
        _img->bBitmapDataCaching(true);
        // Builds the image. Its size follows below, and may change with each value.
        _img->setSize(0, 0);
    }
    // The margin comes off before the scale: a cell of 100 by 60 with scale 0.5 gives 42 by 22,
    // placed at 29, 19.
    const double w = std::floor((_width - 2 * Margin) * nScale), h = std::floor((_height - 2 * Margin) * nScale);
    _img->resize(w, h);
    _img->move((_width - w) / 2, (_height - h) / 2, Rounded);
    _img->loadImage(sPath);
}

void GUIDataGridCell_YouthPlayerValue::showProgress(double nValue)
{
    constexpr double Side = 20;
    constexpr int Radius = 8;
    if (!_valueCircle) {
        _valueCircle = make<GUIValueCircle>(this);
        _valueCircle->styleGUIValueCircle()->nRadius = Radius;
        _valueCircle->styleGUIValueCircle()->styleGUIText->nColor = UtilsColor::COLOR_WHITE;
        // Size and place are set once, from the cell's size at the first progress value; later
        // values change only the filling.
        _valueCircle->setSize(_width - 2 * Side);
        _valueCircle->move(Side, _height / 2 - Radius, Rounded);
    }
    // Values outside the range end at its borders: -5 shows as 0 and 130 as 100.
    _valueCircle->setValue(std::clamp(nValue, 0.0, 100.0));
}
