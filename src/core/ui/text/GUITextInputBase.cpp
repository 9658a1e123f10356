#include "core/ui/text/GUITextInputBase.h"

#include "core/ui/text/GUIText.h"
#include "runtime/text/TextLine.h"

void GUITextInputBase::build()
{
    _txtVisible = make<GUIText>(getContent());
    _txtVisible->styleGUIText(_styleGUITextInput->styleGUIText);
    _txtVisible->setSize(_width);
    if (!_styleGUITextInput->styleGUIText->bIsMultiline || std::isnan(_height))
        return;
    // Shows whole lines, as many as have room. The player reads the rest in the window where he types.
    const int nLine = GUIText::calcTextHeight(u"x"_s, _styleGUITextInput->styleGUIText);
    _txtVisible->scrollRect(QRectF(0, 0, _width, std::max(1.0, std::floor(_height / nLine)) * nLine));
}

void GUITextInputBase::setText(const QString& sText, int nColor)
{
    _sText = sText.isNull() ? u""_s : sText;
    if (nColor >= 0)
        _styleGUITextInput->styleGUIText->nColor = nColor;
    if (_styleGUITextInput->bIsPassword && !_styleGUITextInput->bIsReadable)
        return _txtVisible->setText(QString(_sText.size(), u'*'));
    _txtVisible->setText(_sText);
    // The rest of a long line can be read in the window where the player types. A disabled input opens none.
    if (!_bEnabled && !_styleGUITextInput->styleGUIText->bIsMultiline)
        _txtVisible->fitIntoLine();
    const int nMaxLines = _styleGUITextInput->nMaxLines;
    if (nMaxLines > 0 && _txtVisible->nTotalTextLines() > nMaxLines) {
        // Cuts the text as it is shown, and not as it was set: its lines count the shown letters.
        _sText = _txtVisible->sText().first(_txtVisible->getTextLineByIndex(nMaxLines)->firstCharacter());
        _txtVisible->setText(_sText);
    }
}

void GUITextInputBase::suggest(const QString& sText)
{
    setText(sText);
    _sSuggestion = _sText;
}

void GUITextInputBase::setColor(Rgb nColor) { _txtVisible->setColor(nColor); }
void GUITextInputBase::setAlignment(const QString& sAlign) { _txtVisible->setAlign(sAlign); }

void GUITextInputBase::resetPasswordDisplay(bool bAsStars)
{
    // A password stays one while its letters are shown.
    _styleGUITextInput->bIsPassword |= bAsStars;
    _styleGUITextInput->bIsReadable = !bAsStars;
    setText(_sText);
}
