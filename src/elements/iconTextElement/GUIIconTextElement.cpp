#include "elements/iconTextElement/GUIIconTextElement.h"

#include "core/ui/text/textExtended/GUITextExtended.h"

void GUIIconTextElement::build()
{
    _txtLine = make<GUITextExtended>(this);
    StyleGUITextExtended& style = *_txtLine->styleGUIText();
    style.nColor = _style->nElementColor;
    style.bBold = _style->bBoldLabel;
    style.TextHAlignMode = _style->sAlign;
    style.TextVAlignMode = _style->sVAlign;
    _txtLine->setSize(_width, _height);
}

void GUIIconTextElement::setData(const QString& sIcon, const QString& sLabel, double nIconOffset,
                                 std::optional<Rgb> nLabelColor)
{
    _txtLine->setIconText(sIcon, _style->nIconSize, nIconOffset, _style->nElementColor, sLabel, int(_style->nLabelSize),
                          nLabelColor.value_or(_style->nElementColor));
}
