#pragma once

#include "core/ui/text/GUIText.h"
#include "core/util/UtilsColor.h"

// makeText() makes a text element, and gives it its place, its look and its words:
//
//     makeText(panel, {Margin, y, nWidth}, noteText(), u"text_shirtinfo"_s);
//     _txtName = makeText(getContainer(), {Margin, 0, nWidth, RowHeight}, greyBoldText().center());
//     makeText(this, {x, y}, whiteText().bold())->setText(sPrice);
//
// A LabelLook begins with its colour. Each further call returns another look, so that one can be kept and varied.
struct LabelLook : TextLook {
    // Sets the size class, such as StyleGUIText::STD_XL.
    LabelLook size(quint32 nIdFormat) const { return with(&LabelLook::nIdFormat, nIdFormat); }
    LabelLook small() const { return size(STD_S); }
    LabelLook large() const { return size(STD_L); }
    // Sets a size between those of the classes, which a few texts have.
    LabelLook pixels(int nSize) const { return with(&LabelLook::nSize, nSize); }
    LabelLook bold(bool bBold = true) const { return with(&LabelLook::bBold, bBold); }
    LabelLook align(const QString& sAlign) const { return with(&LabelLook::sAlign, sAlign); }
    LabelLook center() const { return align(GUI_Enum_Alignment::CENTER); }
    LabelLook right() const { return align(GUI_Enum_Alignment::RIGHT); }
    // Sets where the text stands in its height: "top", "middle" or "bottom".
    LabelLook vAlign(const QString& sVAlign) const { return with(&LabelLook::sVAlign, sVAlign); }
    // Lets the text go on in the next line where its width ends, in nMaxLines lines at most; 0 is no limit.
    LabelLook wrapped(int nMaxLines = 0) const
    {
        return with(&LabelLook::bIsMultiline, true).with(&LabelLook::nMaxLines, nMaxLines);
    }
    LabelLook lineSpacing(int nSpacing) const { return with(&LabelLook::nLineSpacing, nSpacing); }

private:
    template <class T, class V>
    LabelLook with(T TextLook::*member, const V& value) const
    {
        LabelLook look = *this;
        look.*member = value;
        return look;
    }
};

LabelLook colorText(Rgb nColor);
// Returns the look of a text on dark ground.
inline LabelLook whiteText() { return colorText(UtilsColor::COLOR_WHITE); }
// Returns the look of a text on light panels. Names and figures that stand out there are bold, and a little lighter.
inline LabelLook greyText() { return colorText(UtilsColor::COLOR_TEXT_DARKGREY_REGULAR); }
inline LabelLook greyBoldText() { return colorText(UtilsColor::COLOR_TEXT_DARKGREY_BOLD).bold(); }
// Returns the look of a text that explains things on a panel.
inline LabelLook noteText() { return greyText().small().wrapped(); }

// The place of a text in its parent. Without a width the text is as wide as its letters. If there is a height, the text
// stands in its middle, unless its look says something else.
struct TextBox {
    // Takes whole numbers too, which braces would refuse for a double.
    struct Length {
        template <class T>
        Length(T nValue) : nValue(double(nValue))
        {}
        operator double() const { return nValue; }
        double nValue;
    };
    Length x = 0;
    Length y = 0;
    Length w = GUIElement::Unset;
    Length h = GUIElement::Unset;
};

void setUpText(GUIText& text, const TextBox& box, const TextLook& look, const QString& sLocaId, const Value& oReplace);

// Makes a text, which is empty without a language key. makeText<GUITextHtml>() makes one with markup.
template <class T = GUIText>
Ref<T> makeText(Sprite* parent, const TextBox& box, const TextLook& look, const QString& sLocaId = {},
                const Value& oReplace = {})
{
    Ref<T> text = make<T>(parent);
    setUpText(*text, box, look, sLocaId, oReplace);
    return text;
}

// Makes the only text of an empty page, in its middle.
Ref<GUIText> makePageText(Sprite* parent, double w, double h, const QString& sLocaId = u"text_info_nodata"_s);
