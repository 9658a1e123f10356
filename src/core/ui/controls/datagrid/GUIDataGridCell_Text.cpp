/*
 * Turns values into records for text cells and shows them as one or two lines of text, including
 * numbers, dates and money. Most kinds of cell go through GUIDataGridCell_Text: plain values end
 * in show(), records in applyKeys(), and both paths set _oSort. Money is first rewritten as a text
 * record by moneyText(). The second line uses the same functions as the first, with the suffix "2"
 * on each key.
 */
#include "core/ui/controls/datagrid/GUIDataGridCell_Text.h"

#include "core/ui/controls/GUIClickLayer.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "core/util/Given.h"
#include "core/util/HTML.h"
#include "core/util/UtilsColor.h"

CellText::operator Value() const
{
    // Names the text even if it is empty, unless a key stands in its place: some kinds of cells keep their old text
    // when the record has none.
    return recordOfGiven({{u"sText"_s, sLocaId.isNull() ? Value(sText) : Value()},
                          {u"sLocaId"_s, sLocaId},
                          {u"oReplace"_s, oReplace},
                          {u"sort"_s, sort},
                          {u"sTooltip"_s, sTooltip},
                          {u"nColor"_s, nColor},
                          {u"bBold"_s, bBold},
                          {u"nTextFormat"_s, nTextFormat},
                          {u"sAlign"_s, sAlign},
                          {u"nMargin"_s, nMargin},
                          {u"bIsMultiline"_s, bIsMultiline},
                          {u"nMaxLines"_s, nMaxLines}});
}

CellMoney::operator Value() const { return recordOfGiven({{u"nAmount"_s, nAmount}, {u"nColor"_s, nColor}}); }

// Writes both lines into one record, where the keys of the second line end in 2.
CellTextDoubleLine::operator Value() const
{
    const Value below = second;
    Value both = first;
    // The second line's sText becomes sText2 and its nColor becomes nColor2, the names that
    // applyKeys() looks up with the suffix "2".
    for (const auto& [name, value] : below.members())
        both.set(name + u'2', value);
    return both;
}

// The functions below belong to cells with one text.

void GUIDataGridCell_Text::build()
{
    _txt = make<GUIText>(this);
    // Gives the text a copy of the column's style: what a value says about its text must not reach the other rows.
    if (const auto* ofColumn = style<StyleGUIText>())
        _txt->styleGUIText(ofColumn->copy());
    else
        _txt->styleGUIText()->nIdFormat = StyleGUIText::STD_S;
    // These settings come after the style is assigned, so they also overrule the colour, line mode
    // and vertical alignment of a column's style.
    StyleGUIText& text = *_txt->styleGUIText();
    text.nColor = UtilsColor::COLOR_TEXT_DATAGRID_GREY;
    text.bIsMultiline = true;
    text.sVAlign = GUI_Enum_Alignment::MIDDLE;
    _txt->setSize(_width - 2 * nMargin(), _height);
    _txt->move(nMargin(), 0);
}

// Makes a line for the build() functions that do not call the one above. Such lines do not take up
// the column's style.
Ref<GUIText> GUIDataGridCell_Text::makeLine(double y, double nHeight)
{
    return makeText(this, {nMargin(), y, _width - 2 * nMargin(), nHeight}, greyText().small());
}

void GUIDataGridCell_Text::setAlign(const QString& sAlign) { _txt->setAlign(sAlign); }

void GUIDataGridCell_Text::setValue(const Value& oValue)
{
    // A value that is neither plain nor a record changes nothing, neither the text nor the sort
    // value. The money cells count on this when there is no amount.
    if (isPlain(oValue)) {
        show(oValue.toText(), oValue.toText());
    } else if (oValue.isRecord()) {
        applyKeys(_txt, oValue);
        _oSort = keyOf(oValue);
    }
}

QString GUIDataGridCell_Text::textOf(const Value& oValue, const QString& sSuffix)
{
    // The language key goes before sText when a record has both.
    const Value sLocaId = oValue[u"sLocaId"_s + sSuffix];
    return sLocaId.isNone() ? oValue[u"sText"_s + sSuffix].toText()
                            : GLocale::getLang(sLocaId.toText(), oValue[u"oReplace"_s + sSuffix]);
}

Value GUIDataGridCell_Text::keyOf(const Value& oValue) { return keyOfLine(oValue, {}); }

Value GUIDataGridCell_Text::keyOfLine(const Value& oValue, const QString& sSuffix)
{
    if (isPlain(oValue))
        return oValue.toText();
    if (!oValue.isRecord())
        return {};
    const QString sSort = u"sort"_s + sSuffix;
    // An explicit sort value goes before the text and keeps its type: with sText "1.5k" and sort
    // 1500 the key is the number 1500.
    return oValue.has(sSort) ? oValue[sSort] : Value(textOf(oValue, sSuffix));
}

// Takes the sort value separately, because numbers and dates are sorted by something other than
// the text shown. The style is left alone, so a plain value keeps the colour of an earlier record.
void GUIDataGridCell_Text::show(const QString& sText, const Value& oSort)
{
    _txt->setText(inOneLine(sText));
    _txt->fitInto(_height);
    _oSort = oSort;
}

void GUIDataGridCell_Text::applyKeys(GUIText* text, const Value& oValue, const QString& sSuffix)
{
    // Runs the given step only if the record has the key, suffix included. A missing key therefore
    // leaves the text's style as an earlier value set it.
    const auto ifSet = [&](const Literal& sKey, const auto& apply) {
        const Value value = oValue[sKey + sSuffix];
        if (!value.isNone())
            apply(value);
    };
    StyleGUIText& style = *text->styleGUIText();
    ifSet(u"nMaxLines", [&](const Value& value) { style.nMaxLines = value.toInt(); });
    ifSet(u"bIsMultiline", [&](const Value& value) { style.bIsMultiline = value.toBool(); });
    ifSet(u"bBold", [&](const Value& value) { style.bBold = value.toBool(); });
    ifSet(u"nColor", [&](const Value& value) { style.nColor = value.toUInt(); });
    ifSet(u"nTextFormat", [&](const Value& value) { text->setTextFormat(value.toUInt()); });
    ifSet(u"sAlign", [&](const Value& value) { style.sAlign = value.toText(); });
    // Moves and narrows just this text; the cell's own nMargin() stays as it is. In a cell 100
    // wide a margin of 10 gives x 10 and width 80.
    ifSet(u"nMargin", [&](const Value& value) {
        text->move(value.toNumber());
        text->setSize(_width - 2 * value.toNumber());
    });
    // Unlike the keys above, the text is set every time, after the style and before it is fitted
    // to the height.
    text->setText(inOneLine(textOf(oValue, sSuffix)));
    text->fitInto(_height);
}

void GUIDataGridCell_TextBold::build()
{
    _txt = makeLine(1, _height);
    _txt->styleGUIText()->bBold = true;
}

void GUIDataGridCell_TextTooltip::setValue(const Value& oValue)
{
    GUIDataGridCell_Text::setValue(oValue);
    const Value sTooltip = oValue[u"sTooltip"_s];
    if (sTooltip.isNone())
        return;
    // Makes the layer with the first tooltip, so cells that never get one do without it. Later
    // tooltips reuse it.
    if (!_clickLayer) {
        _clickLayer = make<GUIClickLayer>(this);
        _clickLayer->styleGUIButtonBehavior()->sTooltipAlign = GUI_Enum_Alignment::RIGHT;
        _clickLayer->setSize(_width, _height);
    }
    _clickLayer->sTooltip(sTooltip.toText());
}

// The functions below belong to cells with numbers and money.

void GUIDataGridCell_Number::setValue(const Value& oValue) { show(oValue.toText(), oValue.toNumber()); }

void GUIDataGridCell_Date::setValue(const Value& oValue)
{
    // The text leaves out the year and so cannot order dates of different years. The stamp itself
    // is the sort value.
    show(Conversion::stampToDateString(oValue.toUInt(), !Conversion::WithYear), oValue.toNumber());
}

// Returns the value of a money cell as one for a text cell; an undefined value when there is no amount.
static Value moneyText(const Value& oValue)
{
    const bool bIsRecord = oValue.isRecord();
    const Value nAmount = bIsRecord ? oValue[u"nAmount"_s] : oValue;
    if (nAmount.isNone())
        return {};
    // Works on a copy, so that the caller's record does not get the added keys. Other members,
    // such as nColor, go along and reach applyKeys().
    Value oText = bIsRecord ? oValue.copyOfMembers() : Value::record();
    oText.set(u"sText"_s, Conversion::currency(nAmount.toNumber()));
    // keyOfLine() prefers this number to the formatted currency text.
    oText.set(u"sort"_s, nAmount.toNumber());
    return oText;
}

// Gives the same number that moneyText() stores under "sort", so rows with and without cells are
// sorted alike.
Value GUIDataGridCell_Currency::keyOf(const Value& oValue)
{
    const Value nAmount = oValue.isRecord() ? oValue[u"nAmount"_s] : oValue;
    return nAmount.isNone() ? Value() : Value(nAmount.toNumber());
}

// Without an amount moneyText() returns an undefined value, and the cell keeps what it shows.
void GUIDataGridCell_Currency::setValue(const Value& oValue) { GUIDataGridCell_Text::setValue(moneyText(oValue)); }

void GUIDataGridCell_CurrencyBold::setValue(const Value& oValue)
{
    const Value oText = moneyText(oValue);
    // A record with an nAmount is shown in full, its colour included. One with only nColor
    // recolours the amount that is already there.
    if (!oText.isNone())
        GUIDataGridCell_Text::setValue(oText);
    else if (oValue.has(u"nColor"_s))
        _txt->setColor(oValue[u"nColor"_s].toUInt());
}

// The functions below belong to cells with two texts.

void GUIDataGridCell_TextDoubleLine::build()
{
    // Puts the two lines closer to each other than to the edges.
    _txt = makeLine(2, _height / 2);
    // In a cell 40 high the first line takes 2 to 22 and the second 16 to 36, so their boxes
    // overlap by 6.
    _txt2 = makeLine(_height / 2 - 4, _height / 2);
}

void GUIDataGridCell_TextDoubleLine::setAlign(const QString& sAlign)
{
    GUIDataGridCell_Text::setAlign(sAlign);
    _txt2->setAlign(sAlign);
}

void GUIDataGridCell_TextDoubleLine::setValue(const Value& oValue)
{
    // Fills the first line. For a plain value that is all, and the second line stays as it is.
    GUIDataGridCell_Text::setValue(oValue);
    if (!oValue.isRecord())
        return;
    applyKeys(_txt2, oValue, u"2"_s);
    // Static functions are not virtual, so the base has used its own keyOf(). This sets the key
    // again by the one that this class sees.
    _oSort = keyOf(oValue);
}
