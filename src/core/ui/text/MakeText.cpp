#include "core/ui/text/MakeText.h"

LabelLook colorText(Rgb nColor)
{
    LabelLook look;
    look.nColor = nColor;
    return look;
}

void setUpText(GUIText& text, const TextBox& box, const TextLook& look, const QString& sLocaId, const Value& oReplace)
{
    TextLook& style = *text.styleGUIText();
    style = look;
    double y = box.y, h = box.h;
    if (!std::isnan(h) && look.sVAlign == GUI_Enum_Alignment::AUTO) {
        if (look.bIsMultiline) {
            style.sVAlign = GUI_Enum_Alignment::MIDDLE;
        } else {
            // Puts a text of one line where others of its size class stand, whatever its letters.
            y += GUIText::calcTextCenteredY(h, look.nIdFormat);
            h = GUIElement::Unset;
        }
    }
    text.setSize(box.w, h);
    text.move(box.x, y);
    if (!sLocaId.isEmpty())
        text.setLocaText(sLocaId, oReplace);
}

Ref<GUIText> makePageText(Sprite* parent, double w, double h, const QString& sLocaId)
{
    constexpr double Margin = 24;
    const auto text = makeText(parent, {Margin, 0, w - 2 * Margin}, greyText().wrapped().center(), sLocaId);
    text->move(Margin, (h - text->textHeight()) / 2, GUIElement::Rounded);
    return text;
}
