#include "look/controls/datagrid/GUIDataGridCell_HtmlText.h"

#include "core/ui/text/GUIAutoScrollText.h"
#include "core/ui/text/GUITextHtml.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"

// A line that moves

void GUIDataGridCell_AutoScrollText::build()
{
    constexpr double LineHeight = 12;
    _txt = make<GUIAutoScrollText>(this);
    _txt->styleGUIAutoScrollText()->styleGUIText->nColor = Style::TEXT_COLOR_DATAGRID();
    _txt->setSize(_width - 2 * nMargin(), LineHeight);
    _txt->move(nMargin(), (_height - LineHeight) / 2, Rounded);
}

void GUIDataGridCell_AutoScrollText::setAlign(const QString& sAlign)
{
    _txt->styleGUIAutoScrollText()->styleGUIText->sAlign = sAlign;
    // A text takes over its style when it is set.
    _txt->setText(_txt->txtLabel()->sText());
}

void GUIDataGridCell_AutoScrollText::setValue(const Value& oValue)
{
    StyleGUIText& style = *_txt->styleGUIAutoScrollText()->styleGUIText;
    QString sText = _txt->txtLabel()->sText();
    if (isPlain(oValue)) {
        sText = oValue.toText();
        style.bBold = true;
    } else if (!oValue.isRecord()) {
        return;
    } else {
        if (oValue.has(u"nColor"_s))
            style.nColor = oValue[u"nColor"_s].toUInt();
        if (oValue.has(u"bBold"_s))
            style.bBold = oValue[u"bBold"_s].toBool();
        if (oValue.has(u"sAlign"_s))
            style.sAlign = oValue[u"sAlign"_s].toText();
        if (oValue.has(u"nMargin"_s))
            _txt->move(oValue[u"nMargin"_s].toNumber());
        if (oValue.has(u"sText"_s))
            sText = oValue[u"sText"_s].toText();
        else if (oValue.has(u"sLocaId"_s))
            sText = GLocale::getLang(oValue[u"sLocaId"_s].toText());
    }
    _txt->setText(sText);
    _oSort = sText;
}

// Marked-up text

void GUIDataGridCell_HtmlText::build()
{
    _txtHtml = makeText<GUITextHtml>(this, {nMargin(), 0, _width - 2 * nMargin(), _height}, greyText());
}

void GUIDataGridCell_HtmlText::setAlign(const QString& sAlign) { _txtHtml->setAlign(sAlign); }

void GUIDataGridCell_HtmlText::setValue(const Value& oValue)
{
    if (!isPlain(oValue) && !oValue.isRecord())
        return;
    const Value sText = oValue.isRecord() ? oValue[u"sText"_s] : oValue;
    if (oValue.has(u"nColor"_s))
        _txtHtml->styleGUIText()->nColor = oValue[u"nColor"_s].toUInt();
    if (oValue.has(u"nMargin"_s)) {
        const double nLeft = oValue[u"nMargin"_s].toNumber();
        _txtHtml->move(nLeft);
        _txtHtml->setSize(_width - nLeft - nMargin());
    }
    _txtHtml->setText(sText.toText());
    _oSort = oValue.has(u"sort"_s) ? oValue[u"sort"_s] : Value(sText.toText());
}

Ref<GUIText> GUIDataGridCell_IconHtmlText::createText() { return make<GUITextHtml>(this); }

void GUIDataGridCell_IconHtmlText::setValue(const Value& oValue)
{
    if (!oValue.isRecord())
        return GUIDataGridCell_IconText::setValue(oValue);
    Value oShown = oValue.copyOfMembers();
    // In this cell's values sAlign is about the text, while the base class takes it for the icon's side.
    if (oValue.has(u"sIconAlign"_s)) {
        oShown.set(u"sTextAlign"_s, oValue[u"sAlign"_s]);
        oShown.set(u"sAlign"_s, oValue[u"sIconAlign"_s]);
    }
    // Lets sAlign count also for a text that has no icon.
    oShown.set(u"bReAlignText"_s, true);
    // Without a margin in the value, the base class would put a text that has no icon right at the edge.
    if (!oValue.has(u"nMargin"_s))
        oShown.set(u"nMargin"_s, nMargin());
    GUIDataGridCell_IconText::setValue(oShown);
    _oSort = keyOf(oValue);
}
