/*
 * Shows an option as one line of text, with a flag before it in the country variant. Both build()
 * and setDisplayingData() lead to the virtual showDisplayingData(), so a derived class changes
 * what is shown by overriding that.
 */
#include "core/ui/controls/comboBox/GUIComboBoxTextElement.h"

#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"

void GUIComboBoxTextElement::build()
{
    GUIComboBoxElement::build();
    _txtLabel = makeText(getContent(), {Style::MARGIN_S(), 0, width() - 2 * Style::MARGIN_S(), height()}, greyText());
    showDisplayingData();
}

void GUIComboBoxTextElement::setDisplayingData(const Value& oDisplayingData)
{
    // The record must be updated first, since showDisplayingData() reads it back. The label is
    // made in build(), so that has to run before this.
    GUIComboBoxElement::setDisplayingData(oDisplayingData);
    showDisplayingData();
}

void GUIComboBoxTextElement::showDisplayingData() { showText(getDisplayingData().toText()); }

void GUIComboBoxTextElement::showText(const QString& sText)
{
    _txtLabel->setText(sText);
    _txtLabel->fitIntoLine();
}

void GUIComboBoxTextFlagElement::build()
{
    // The flag must be there first, since the base class calls showDisplayingData().
    constexpr double WidthFlag = 16, HeightFlag = 10.56;
    _imgFlag = make<GUIImage>(getContent());
    _imgFlag->move(Style::MARGIN_S(), (height() - HeightFlag) / 2);
    _imgFlag->setSize(WidthFlag, HeightFlag);
    GUIComboBoxTextElement::build();
    // The flag has a margin on both sides: with a margin of 5 the text starts at 26, and in a row
    // 200 wide it gets 169.
    const double x = WidthFlag + 2 * Style::MARGIN_S();
    _txtLabel->move(x);
    _txtLabel->resize(width() - x - Style::MARGIN_S());
    // Fits the text once more, since the flag has taken some of its room.
    showDisplayingData();
}

void GUIComboBoxTextFlagElement::showDisplayingData()
{
    constexpr double AlphaUnavailable = 0.35;
    const Value oCountry = getDisplayingData();
    showText(oCountry[u"sText"_s].toText());
    const QString sFlag = oCountry[u"sFlag"_s].toText();
    _imgFlag->loadImage(sFlag.isEmpty() ? QString() : u"flags/%1.swf"_s.arg(sFlag.toLower()));
    // Without any data the row keeps its full strength; only a record that lacks "bAvailable" or
    // has it false is faint.
    const double nAlpha = oCountry.isNone() || oCountry[u"bAvailable"_s].toBool() ? 1 : AlphaUnavailable;
    _txtLabel->alpha(nAlpha);
    _imgFlag->alpha(nAlpha);
}
