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
    const bool bHasHeight = !std::isnan(box.h);
    // One line stands where others of its size class do, whatever its letters.
    const bool bAsLine = bHasHeight && !look.bIsMultiline;
    if (bHasHeight && !bAsLine)
        style.sVAlign = GUI_Enum_Alignment::MIDDLE;
    text.setSize(box.w, bAsLine ? GUIElement::Unset : box.h);
    text.move(box.x, box.y + (bAsLine ? GUIText::calcTextCenteredY(box.h, look.nIdFormat) : 0));
    if (!sLocaId.isEmpty())
        text.setLocaText(sLocaId, oReplace);
}
