#include "core/ui/controls/GUIFormField.h"

#include "core/events/ElementEvent.h"
#include "core/ui/controls/GUIInputField.h"
#include "core/ui/text/GUIText.h"

void GUIFormField::init()
{
    GUINestedElement::init();
    _width = 2 * Style::BUTTON_WIDTH() + Style::MARGIN_S();
    _height = Style::BUTTON_HEIGHT();
}

void GUIFormField::build()
{
    const StyleGUIFormField& style = *_styleGUIFormField;
    const bool bBeside =
        style.sLabelPlacement == GUI_Enum_Alignment::LEFT || style.sLabelPlacement == GUI_Enum_Alignment::RIGHT;
    const double nRest = _width - Style::MARGIN_S();
    _input = make<GUIInputField>(getContent());
    _input->styleGUIInputField(style.styleGUIInputField);
    _input->setSize(bBeside ? nRest * style.nRatioWidth : _width, bBeside ? _height : _height * style.nRatioHeight);
    _input->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIFormField::onChange});
    _input->addEventListener(GUIInputField::DISABLED, {this, &GUIFormField::onDisabled});

    _txtLabel = make<GUIText>(getContent());
    _txtLabel->styleGUIText(style.styleGUITextLabel);
    _txtLabel->setSize(bBeside ? nRest * (1 - style.nRatioWidth) : _width);
    place();
}

void GUIFormField::place()
{
    const StyleGUIFormField& style = *_styleGUIFormField;
    const QString& sPlacement = style.sLabelPlacement;
    const auto centeredY = [&](double nHeight) {
        return GUIText::calcTextCenteredY(nHeight, style.styleGUITextLabel->nIdFormat);
    };
    const double nLabelHeight = _height - _input->height();
    if (sPlacement == GUI_Enum_Alignment::LEFT) {
        _input->move(_width - _input->width(), 0);
        _txtLabel->move(0, centeredY(_height));
        _txtLabel->setAlign(GUI_Enum_Alignment::RIGHT);
    } else if (sPlacement == GUI_Enum_Alignment::RIGHT) {
        _txtLabel->move(_width - _txtLabel->width(), centeredY(_height));
        _txtLabel->setAlign(GUI_Enum_Alignment::LEFT);
    } else if (sPlacement.startsWith(u"top"_s) || sPlacement.startsWith(u"bottom"_s)) {
        const bool bAbove = sPlacement.startsWith(u"top"_s);
        const bool bRight = sPlacement.endsWith(u"right"_s) || (Style::RTL() && !sPlacement.endsWith(u"left"_s));
        _input->move(0, bAbove ? nLabelHeight : 0);
        _txtLabel->move(0, bAbove ? centeredY(nLabelHeight) - style.nLabelOffsetY
                                  : _input->height() + centeredY(nLabelHeight) + style.nLabelOffsetY);
        _txtLabel->setAlign(bRight ? GUI_Enum_Alignment::RIGHT : GUI_Enum_Alignment::LEFT);
    }
}

void GUIFormField::onChange() { dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this)); }
void GUIFormField::onDisabled() { dispatchEvent(ElementEvent(ElementEvent::COMPLETE_EVENT, this)); }

void GUIFormField::setLabel(const QString& sLabel) { _txtLabel->setText(sLabel); }
void GUIFormField::setText(const QString& sText) { _input->setText(sText); }
const QString& GUIFormField::sText() const { return _input->sText(); }
void GUIFormField::setHint(const QString& sText) { _input->setHintText(sText); }
void GUIFormField::resetPasswordDisplay(bool bAsStars) { _input->resetPasswordDisplay(bAsStars); }
void GUIFormField::setFocus() { _input->setFocus(); }

void GUIFormField::setTitle(const QString& sTitle)
{
    // The input reads this style when it opens the window.
    _styleGUIFormField->styleGUIInputField->styleGUITextInput->sMobileWindowTitle = sTitle;
}

void GUIFormField::enable() { _input->enable(); }
void GUIFormField::disable() { _input->disable(); }
bool GUIFormField::bEnabled() const { return _input->bEnabled(); }
void GUIFormField::highlight(bool bShow, Rgb nColor) { _input->highlight(bShow, nColor); }

double GUIFormField::getInputX() const { return _input->x(); }
double GUIFormField::getInputWidth() const { return _input->width(); }
double GUIFormField::getInputHeight() const { return _input->height(); }

double GUIFormField::getInputY() const
{
    return _input->y() - (_txtLabel->sText().isEmpty() ? 0 : _txtLabel->spriteSize().y() + 1);
}
