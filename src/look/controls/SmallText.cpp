#include "look/controls/SmallText.h"

Ref<GUIText> makeSmallText(KQSprite* parent, double x, double y, double w, bool bBold)
{
    Ref<GUIText> text = make<GUIText>(parent);
    StyleGUIText& style = *text->styleGUIText();
    style.bBold = bBold;
    style.bIsMultiline = true;
    style.nIdFormat = StyleGUIText::STD_S;
    style.nColor = 0x676767;
    text->setSize(w);
    text->move(x, y, true);
    return text;
}

Ref<GUIText> makePageText(KQSprite* parent, double w, double h, const QString& sLocaId)
{
    constexpr double Margin = 24;
    Ref<GUIText> text = make<GUIText>(parent);
    text->styleGUIText()->bIsMultiline = true;
    text->styleGUIText()->sAlign = GUI_Enum_Alignment::CENTER;
    text->styleGUIText()->nColor = 0x676767;
    text->setSize(w - 2 * Margin);
    text->setLocaText(sLocaId);
    text->move(Margin, (h - text->textHeight()) / 2, true);
    return text;
}
