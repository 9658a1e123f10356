/*
 * Fills a grid cell with as many texts and icons as its first record asks for. setValue() has
 * makeParts() create and place them, then showTexts() and showIcons() fill them by index, and
 * color() may recolour them all. Later records can leave out oConfig and change only the contents
 * or the colour. _clicks runs parallel to _vectIcon and holds the listener that each icon has now.
 */
#include "core/ui/controls/datagrid/GUIDataGridCell_IconTextMultiple.h"

#include "core/error/GameError.h"
#include "core/events/ElementMouseEvent.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/GUIText.h"

void GUIDataGridCell_IconTextMultiple::setValue(const Value& oValue)
{
    // A configuration with neither texts nor icons leaves both lists empty, so the next record
    // needs an oConfig again.
    if ((_vectTxt.empty() && _vectIcon.empty()) || oValue[u"bForceInit"_s].toBool()) {
        if (!oValue.has(u"oConfig"_s))
            GameError::error(u"GUIDataGridCell_IconTextMultiple: Missing row config!"_s);
        makeParts(oValue[u"oConfig"_s]);
    }
    if (const Value oValues = oValue[u"oValues"_s]; !oValues.isNone()) {
        showTexts(oValues);
        showIcons(oValues);
    }
    // Comes last, so that nColor overrules an nColorText or nColorIcon in the same record.
    if (oValue.has(u"nColor"_s))
        color(oValue[u"nColor"_s].toUInt());
}

void GUIDataGridCell_IconTextMultiple::makeParts(const Value& oConfig)
{
    // The margin has to be known before the parts are placed below.
    if (oConfig.has(u"nMargin"_s))
        nMargin(oConfig[u"nMargin"_s].toNumber());
    // The exchange empties the member first, so the loops below fill a new list and no destroyed
    // part stays in it.
    for (const Ref<GUIText>& text : std::exchange(_vectTxt, {}))
        text->destroy();
    for (const Ref<GUIImage>& icon : std::exchange(_vectIcon, {}))
        icon->destroy();
    for (int i = 0; i < oConfig[u"nTxt"_s].toInt(); ++i) {
        // The reference holds only until the next emplace_back(), which may move the list's
        // elements.
        const Ref<GUIText>& text = _vectTxt.emplace_back(make<GUIText>(this));
        text->styleGUIText()->sAlign = GUI_Enum_Alignment::CENTER;
        text->styleGUIText()->sVAlign = GUI_Enum_Alignment::MIDDLE;
        text->styleGUIText()->nColor = UtilsColor::COLOR_GRAY_DARK;
    }
    for (int i = 0; i < oConfig[u"nIcon"_s].toInt(); ++i) {
        const Ref<GUIImage>& icon = _vectIcon.emplace_back(make<GUIImage>(this));
        icon->styleGUIImage()->bImageCentered = true;
    }
    // Gives every icon an empty slot, which showIcons() relies on when it indexes _clicks.
    _clicks.assign(_vectIcon.size(), {});
    // Any other sAlignByType, or none, puts the parts one below the other.
    if (oConfig[u"sAlignByType"_s].toText() == u"centMid")
        placeInMiddle();
    else
        placeBelowEachOther();
}

void GUIDataGridCell_IconTextMultiple::placeBelowEachOther()
{
    for (std::size_t i = 0; i < _vectTxt.size(); ++i) {
        _vectTxt[i]->setSize(_width - 2 * nMargin(), _height / 2);
        _vectTxt[i]->move(nMargin(), double(i) * _height / 2);
    }
    // Three icons in a cell 60 high are 20 wide and high, and start at 0, 20 and 40. Without icons
    // this divides by zero in floating point, but the loop that would use the result does not run.
    const double nSide = _height / double(_vectIcon.size());
    for (std::size_t i = 0; i < _vectIcon.size(); ++i) {
        _vectIcon[i]->setSize(nSide, nSide);
        _vectIcon[i]->move((_width - nSide) / 2, double(i) * nSide);
    }
}

void GUIDataGridCell_IconTextMultiple::placeInMiddle()
{
    // Each list is checked by itself, so one text together with one icon is allowed.
    if (_vectTxt.size() > 1 || _vectIcon.size() > 1)
        GameError::error(u"Not allowed! Only 1 text or icon allowed on this align type!"_s);
    const double nSide = _height - 2 * nMargin();
    for (const Ref<GUIText>& text : _vectTxt) {
        text->setSize(_width - 2 * nMargin(), nSide);
        text->move(nMargin(), nMargin());
    }
    for (const Ref<GUIImage>& icon : _vectIcon) {
        icon->setSize(nSide, nSide);
        icon->move((_width - nSide) / 2, nMargin());
    }
}

void GUIDataGridCell_IconTextMultiple::showTexts(const Value& oValues)
{
    const Value aText = oValues[u"aText"_s];
    for (std::size_t i = 0; i < _vectTxt.size(); ++i) {
        GUIText& text = *_vectTxt[i];
        const QString sText = aText.at(qsizetype(i)).toText();
        text.bIsVisible(!sText.isEmpty());
        // Without this key the texts keep the colour they have; the same goes for bold.
        if (oValues.has(u"nColorText"_s))
            text.styleGUIText()->nColor = oValues[u"nColorText"_s].toUInt();
        if (oValues.has(u"bBoldText"_s))
            text.styleGUIText()->bBold = oValues[u"bBoldText"_s].toBool();
        text.setText(sText);
    }
}

void GUIDataGridCell_IconTextMultiple::showIcons(const Value& oValues)
{
    const Value aUrl = oValues[u"aUrl"_s], aClickFunc = oValues[u"aClickFunc"_s];
    for (std::size_t i = 0; i < _vectIcon.size(); ++i) {
        GUIImage& icon = *_vectIcon[i];
        const QString sUrl = aUrl.at(qsizetype(i)).toText();
        icon.bIsVisible(!sUrl.isEmpty());
        // Unlike the text colour, the tint is decided anew each time: without nColorIcon it is
        // switched off, and the colour set below has no effect.
        icon.styleGUIImage()->bImageTinted = oValues.has(u"nColorIcon"_s);
        icon.styleGUIImage()->nTintColor = oValues[u"nColorIcon"_s].toUInt();
        icon.loadImage(sUrl);

        // The old listener must go before its slot is overwritten, since the slot is what tells
        // which one to remove. Otherwise a tap would reach both the old and the new one.
        icon.removeEventListener(ElementMouseEvent::CLICK_EVENT, _clicks[i]);
        _clicks[i] = aClickFunc.at(qsizetype(i)).toCallback<Listener>();
        icon.setClickable(bool(_clicks[i]), int(icon.height()));
        if (_clicks[i])
            icon.addEventListener(ElementMouseEvent::CLICK_EVENT, _clicks[i]);
    }
}

void GUIDataGridCell_IconTextMultiple::color(Rgb nColor)
{
    for (const Ref<GUIText>& text : _vectTxt)
        text->setColor(nColor);
    for (const Ref<GUIImage>& icon : _vectIcon) {
        icon->styleGUIImage()->tint(nColor);
        icon->tintImage();
    }
}
