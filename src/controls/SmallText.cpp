#include "controls/SmallText.h"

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
