/*
 * Shows an icon and a text in one grid cell and fills them from a record. build() makes both parts
 * once. Each setValue() then reads margin and alignment, chooses between side-by-side and
 * whole-cell placement, and hands over to showText() and showIcon(). Margin, alignment and text
 * colour stay in the cell, so a record that leaves them out gets those of an earlier value.
 */
#include "core/ui/controls/datagrid/GUIDataGridCell_IconText.h"

#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/GUIText.h"
#include "core/util/GLocale.h"
#include "core/util/Given.h"

CellIconText::operator Value() const
{
    // The functions below look these keys up by the same spelling, so a key must be renamed in
    // both places. They do not read "sort" and "sIconAlign".
    return recordOfGiven({{u"sText"_s, sText},
                          {u"sLocaId"_s, sLocaId},
                          {u"oReplace"_s, oReplace},
                          {u"sort"_s, sort},
                          {u"sUrl"_s, sUrl},
                          {u"nColor"_s, nColor},
                          {u"nColorIcon"_s, nColorIcon},
                          {u"bTintIcon"_s, bTintIcon},
                          {u"sAlign"_s, sAlign},
                          {u"sTextAlign"_s, sTextAlign},
                          {u"sIconAlign"_s, sIconAlign},
                          {u"nMargin"_s, nMargin},
                          {u"bClickable"_s, bClickable},
                          {u"bShowTextAndIcon"_s, bShowTextAndIcon},
                          {u"bHideIconOnDefault"_s, bHideIconOnDefault},
                          {u"bReAlignText"_s, bReAlignText}});
}

void GUIDataGridCell_IconText::build()
{
    const double nSide = _height - 2 * nMargin();
    _imgIcon = make<GUIImage>(this);
    _imgIcon->styleGUIImage()->bImageCentered = true;
    _imgIcon->styleGUIImage()->nTimeFadeIn = 0;
    _imgIcon->setSize(nSide, nSide);
    _txt = createText();
    _txt->styleGUIText()->nIdFormat = StyleGUIText::STD_S;
    _txt->styleGUIText()->nColor = UtilsColor::COLOR_TEXT_DATAGRID_GREY;
    // Must come last, because it places both the icon and the text.
    setAlign(GUI_Enum_Alignment::LEFT);
}

Ref<GUIText> GUIDataGridCell_IconText::createText() { return make<GUIText>(this); }

void GUIDataGridCell_IconTextBold::build()
{
    constexpr double FadeSeconds = 0.5;
    // The base makes the parts that are changed here, so it has to run first. It places the text
    // for STD_S; setAlign() and setValue() place it again for the new format.
    GUIDataGridCell_IconText::build();
    _txt->styleGUIText()->nIdFormat = StyleGUIText::STD;
    _txt->styleGUIText()->bBold = true;
    _imgIcon->styleGUIImage()->nTimeFadeIn = FadeSeconds;
}

void GUIDataGridCell_IconText::placeText(double x, double nWidth)
{
    _txt->setSize(nWidth);
    _txt->move(x, GUIText::calcTextCenteredY(_height, _txt->styleGUIText()->nIdFormat) + 1);
}

void GUIDataGridCell_IconText::setAlign(const QString& sAlign)
{
    _sAlign = sAlign;
    placeSideBySide();
}

// With a width of 100, a height of 30 and a margin of 6 the icon is 18 wide. On the right it takes
// 76 to 94 and the text 6 to 72. In the centre the icon ends at 48 and the text runs from 52 to
// 94. On the left the icon takes 6 to 24 and the text 31 to 94.
void GUIDataGridCell_IconText::placeSideBySide()
{
    constexpr double Gap = 4;
    const double nSide = _height - 2 * nMargin();
    double x = nMargin();
    if (_sAlign == GUI_Enum_Alignment::RIGHT) {
        placeText(x, _width - nSide - 2 * nMargin() - Gap);
        x = _width - nSide - nMargin();
    } else if (_sAlign == GUI_Enum_Alignment::CENTER) {
        // Lets icon and text meet in the middle of the cell.
        x = (_width - Gap) / 2 - nSide;
        placeText((_width + Gap) / 2, (_width - Gap) / 2 - nMargin());
    } else {
        const double xText = x + nSide + nMargin() + 1;
        placeText(xText, _width - nMargin() - xText);
    }
    // Restores the square, since setValue() stretches the icon over the cell's width when the two
    // do not stand side by side.
    _imgIcon->resize(nSide, nSide);
    _imgIcon->move(x, (_height - nSide) / 2, Rounded);
}

static QString textOf(const Value& oValue)
{
    return oValue.has(u"sLocaId"_s) ? GLocale::getLang(oValue[u"sLocaId"_s].toText(), oValue[u"oReplace"_s])
                                    : oValue[u"sText"_s].toText();
}

Value GUIDataGridCell_IconText::keyOf(const Value& oValue)
{
    if (isPlain(oValue))
        return oValue.toText();
    if (!oValue.isRecord())
        return {};
    const QString sText = textOf(oValue);
    // A record without a text is sorted by its icon's path.
    return sText.isEmpty() ? oValue[u"sUrl"_s].toText() : sText;
}

void GUIDataGridCell_IconText::setValue(const Value& oValue)
{
    // Calls itself once with a record, so that a plain value takes the same path as a
    // CellIconText.
    if (isPlain(oValue))
        return setValue(CellIconText{.sText = oValue.toText()});
    if (!oValue.isRecord())
        return;
    if (oValue.has(u"nMargin"_s))
        nMargin(oValue[u"nMargin"_s].toNumber());
    // Sets the field without setAlign(), because the parts are placed further down anyway.
    if (oValue.has(u"sAlign"_s))
        _sAlign = oValue[u"sAlign"_s].toText();
    const QString sUrl = oValue[u"sUrl"_s].toText();
    const QString sText = textOf(oValue);
    _oSort = keyOf(oValue);

    if (!sText.isEmpty() && !sUrl.isEmpty() && isOn(oValue, u"bShowTextAndIcon", true)) {
        placeSideBySide();
    } else {
        // Only one of the two shows, so each gets the whole cell. A text that has no icon gets no margins either,
        // unless the value names one.
        const double nSpace = sUrl.isEmpty() && !oValue.has(u"nMargin"_s) ? 0 : nMargin();
        placeText(nSpace, _width - 2 * nSpace);
        _imgIcon->resize(_width - 2 * nMargin(), _imgIcon->height());
        _imgIcon->move(nMargin());
    }
    showText(sText, oValue, sUrl.isEmpty());
    showIcon(sUrl, oValue);
}

void GUIDataGridCell_IconText::showText(const QString& sText, const Value& oValue, bool bIsAlone)
{
    StyleGUIText& style = *_txt->styleGUIText();
    if (oValue.has(u"nColor"_s))
        style.nColor = oValue[u"nColor"_s].toUInt();
    // The first match wins: sAlign for a lone text with bReAlignText, then sTextAlign, then the
    // special case of the centre. Otherwise the text is centred in its room, also beside an icon
    // on the left or right.
    if (bIsAlone && isOn(oValue, u"bReAlignText", false))
        style.sAlign = _sAlign;
    else if (oValue.has(u"sTextAlign"_s))
        style.sAlign = oValue[u"sTextAlign"_s].toText();
    else if (!bIsAlone && _sAlign == GUI_Enum_Alignment::CENTER)
        // Icon and text meet in the middle of the cell, so the text begins there.
        style.sAlign = GUI_Enum_Alignment::LEFT;
    else
        style.sAlign = GUI_Enum_Alignment::CENTER;
    _txt->bIsVisible(!sText.isEmpty());
    _txt->setText(sText);
    _txt->fitInto(_height);
}

void GUIDataGridCell_IconText::showIcon(const QString& sUrl, const Value& oValue)
{
    const bool bHasIcon = !sUrl.isEmpty();
    // Runs before the early return, so that a value without an icon also takes away the listener
    // of the value before. The whole cell takes the tap, not just the icon.
    setupEventListener(bHasIcon && isOn(oValue, u"bClickable", false), this);
    _imgIcon->bIsVisible(bHasIcon && !isOn(oValue, u"bHideIconOnDefault", false));
    if (!bHasIcon)
        return;
    StyleGUIImage& style = *_imgIcon->styleGUIImage();
    // The icon's own colour goes before that of the text. If the record has neither, the icon is
    // not tinted, whatever bTintIcon says.
    const Value oColor = oValue[oValue.has(u"nColorIcon"_s) ? u"nColorIcon"_s : u"nColor"_s];
    style.bImageTinted = !oColor.isNone() && isOn(oValue, u"bTintIcon", true);
    if (style.bImageTinted) {
        style.nTintColor = oColor.toUInt();
        _imgIcon->tintImage();
    } else {
        _imgIcon->removeTintingOfImage();
    }
    // An icon hidden by bHideIconOnDefault is loaded all the same, so showing it later needs no
    // new value.
    _imgIcon->loadImage(sUrl);
}
