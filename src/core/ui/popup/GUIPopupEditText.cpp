#include "core/ui/popup/GUIPopupEditText.h"

#include "core/config/Config.h"
#include "core/events/ElementEvent.h"
#include "core/ui/controls/GUIButton.h"
#include "core/ui/controls/GUIFormField.h"
#include "core/ui/text/MakeText.h"

GUIPopupEditText::GUIPopupEditText(GUIText* txtEdited) : _txtEdited(txtEdited), _sOldText(txtEdited->sText()) {}

void GUIPopupEditText::constructed()
{
    GUIPopUp::constructed();
    // Switches the editing off while the popup is open, so that its own buttons and texts work as usual.
    Config::TEXT_EDITING_ON(false);
    setSize();
    placeBesideText();
    _ffNewText->setFocus();
}

void GUIPopupEditText::init()
{
    GUIPopUp::init();
    _width = 2 * Style::BUTTON_WIDTH() + 6 * Style::MARGIN_STD();
    _height = 300;
    styleGUIPopUp()->styleGUIWindow->colorDescrModal.nAlpha = 0.1;
}

void GUIPopupEditText::build()
{
    constexpr double OldTextHeight = 100;
    const double nMargin = Style::MARGIN_STD();
    GUIPopUp::build();
    setTitle(u"Text Editor"_s);
    makeText(getContainer(), {nMargin, nMargin, getContainerWidth() - 2 * nMargin}, colorText(0x000000))
        ->setText(u"old text:\n\n"_s + _sOldText);

    const double y = nMargin + OldTextHeight + nMargin;
    _ffNewText = make<GUIFormField>(getContainer());
    StyleGUIFormField& style = *_ffNewText->styleGUIFormField();
    style.sLabelPlacement = GUI_Enum_Alignment::TOP;
    style.styleGUITextLabel->nColor = 0x000000;
    style.styleGUIInputField->styleGUITextInput->styleGUIText->bIsMultiline = true;
    _ffNewText->setSize(_width - 2 * nMargin, btnNo()->y() - y - nMargin);
    _ffNewText->move(nMargin, y);
    _ffNewText->setLabel(u"new text:"_s);
    _ffNewText->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIPopupEditText::onChange});
}

void GUIPopupEditText::placeBesideText()
{
    constexpr double Header = 60;
    const double nMargin = Style::MARGIN_STD(), nWidth = _width + nMargin, nHeight = _height + nMargin;
    const QPointF text = _txtEdited->pointTo(parent(), {});
    const double x = text.x() > nWidth ? text.x() - nWidth : text.x() + _txtEdited->width() + nMargin;
    const double y = text.y() > nHeight + Header ? text.y() - nHeight : text.y() + _txtEdited->height() + nMargin;
    // Keeps the popup on the stage, since a long text leaves room on neither side.
    move(std::min(x, Style::STAGE_WIDTH() - _width), std::min(y, Style::STAGE_HEIGHT() - _height));
}

void GUIPopupEditText::onChange() { _txtEdited->setText(_ffNewText->sText()); }

void GUIPopupEditText::onClick()
{
    _bIsKept = true;
    GUIPopUp::onClick();
}

void GUIPopupEditText::onDestroy()
{
    Config::TEXT_EDITING_ON(true);
    if (_bIsKept)
        qInfo("ID: %s\n(%s)\n->\n%s", qUtf8Printable(_txtEdited->sLocaId()), qUtf8Printable(_sOldText),
              qUtf8Printable(_txtEdited->sText()));
    // Sets a kept text once more: now that the editing is on again, this fits the area for taps to it.
    _txtEdited->setText(_bIsKept ? _txtEdited->sText() : _sOldText);
    GUIPopUp::onDestroy();
}
