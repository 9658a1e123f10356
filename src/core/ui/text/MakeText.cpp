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
    if (std::isnan(box.h)) {
        text.setSize(box.w);
        text.move(box.x, box.y);
    } else if (look.bIsMultiline) {
        style.sVAlign = GUI_Enum_Alignment::MIDDLE;
        text.setSize(box.w, box.h);
        text.move(box.x, box.y);
    } else {
        // Where others of its size class stand, whatever its letters.
        text.setSize(box.w);
        text.move(box.x, box.y + GUIText::calcTextCenteredY(box.h, look.nIdFormat));
    }
    if (!sLocaId.isEmpty())
        text.setLocaText(sLocaId, oReplace);
}
