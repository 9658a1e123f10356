/*
 * Combines a labelled input with an optional icon, check circle and state text, and tracks whether
 * the input is normal, wrong or accepted. The style is made in init(), and the owner changes it
 * before setSize(), since build() reads from it which parts to make. Later calls work on those
 * parts and skip the optional ones that were not built. Changes, focus and keys of the inner input
 * come back through listeners, which may clear the state and pass events on to the owner.
 */
#include "elements/userInputFields/GUIUserInputField.h"

#include "core/events/ElementEvent.h"
#include "core/events/ElementKeyEvent.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/controls/GUIInputField.h"
#include "core/ui/text/GUITextInputMobile.h"
#include "core/ui/text/GUIWindowMobileInput.h"
#include "core/ui/text/MakeText.h"
#include "look/controls/GUICheckCircle.h"
#include "runtime/input/PointerEvent.h"

namespace {

constexpr double IconGap = 16, CheckGap = 10, StateGap = 4;

}

// This is 32 + 16 = 48, the gap behind the icon included.
double GUIUserInputField::iconWidth() { return IMAGE_SIZE + IconGap; }
double GUIUserInputField::checkIconWidth() { return GUICheckCircle::ICON_SIZE + CheckGap; }

// Derived classes override this to supply a style of their own. It is called from init() and not
// from a constructor, where C++ would not reach the override.
Ref<StyleGUIUserInputField> GUIUserInputField::initStyle() const { return make<StyleGUIUserInputField>(); }

void GUIUserInputField::init()
{
    GUIElement::init();
    _styleGUIUserInputField = initStyle();
}

// The order matters: the form field leaves room for the icon, and the circle and the state text
// are placed by the form field's edges.
void GUIUserInputField::build()
{
    if (_styleGUIUserInputField->bShowIcon)
        buildIcon();
    buildFormField();
    buildState();
}

void GUIUserInputField::buildIcon()
{
    _imgIcon = make<GUIImage>(getContent());
    _imgIcon->styleGUIImage()->bImageCentered = true;
    _imgIcon->styleGUIImage()->tint(UtilsColor::COLOR_GRAY_MIDDLE);
    _imgIcon->setSize(IMAGE_SIZE, IMAGE_SIZE);
}

void GUIUserInputField::buildFormField()
{
    const StyleGUIUserInputField& style = *_styleGUIUserInputField;
    const Ref<StyleGUIFormField>& styleForm = style.styleStyleGUIFormField;
    // The input's style is handed to the form's style before the form field is made from it, so
    // the password flag and the limits of the text reach the inner input.
    style.styleGUITextInput->bIsPassword = style.bIsPasswordField;
    styleForm->styleGUIInputField->styleGUITextInput = style.styleGUITextInput;
    styleForm->styleGUITextLabel->nColor = UtilsColor::COLOR_TEXT_DARKGREY_REGULAR;
    styleForm->sLabelPlacement = GUI_Enum_Alignment::TOP;

    _formField = make<GUIFormField>(getContent());
    _formField->styleGUIFormField(styleForm);
    // A field 240 wide with an icon but no check circle leaves 192 for the input. At the default
    // height of 44 it then moves to y = 32 - 44 = -12, so the label rises above the icon.
    _formField->setSize(_width - (_imgIcon ? iconWidth() : 0) - (style.bShowCheckIcons ? checkIconWidth() : 0),
                        style.nInputHeight);
    // The input ends where the icon does.
    if (_imgIcon)
        _formField->move(iconWidth(), IMAGE_SIZE - style.nInputHeight, Rounded);
    _formField->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIUserInputField::onChange});
    _formField->addEventListener(KeyEvent::KEY_DOWN, {this, &GUIUserInputField::onKeyDown});
    // Focus is listened for on the inner text input, while changes and keys are taken from the
    // form field.
    _formField->input()->txtInput()->addEventListener(GUITextInputBase::FOCUS_IN, {this, &GUIUserInputField::onFocus});
}

void GUIUserInputField::buildState()
{
    if (_styleGUIUserInputField->bShowCheckIcons) {
        _checkCircle = make<GUICheckCircle>(getContent());
        // The circle is centred on the whole form field, label included, not on the typing area
        // alone.
        _checkCircle->move(_formField->x() + _formField->width() + CheckGap,
                           _formField->y() + (_formField->height() - GUICheckCircle::ICON_SIZE) / 2);
        _checkCircle->hide();
    }
    if (_styleGUIUserInputField->bShowStateText) {
        _txtState = makeText(getContent(),
                             {_formField->x(), _formField->y() + _formField->height() + StateGap, _formField->width()},
                             whiteText().wrapped());
        _txtState->hide();
    }
}

void GUIUserInputField::initData(const Content& oData)
{
    if (_imgIcon)
        _imgIcon->loadImage(oData.sIcon);
    _formField->setLabel(oData.sLabel);
    _formField->setHint(oData.sHint);
    _formField->setTitle(oData.sTitle.isEmpty() ? oData.sLabel : oData.sTitle);
}

void GUIUserInputField::setHint(const QString& sText) { _formField->setHint(sText); }

void GUIUserInputField::suggest(const QString& sText) { _formField->input()->suggest(sText); }

void GUIUserInputField::setKeyboard(const QString& sKind)
{
    // Has an effect only on a mobile text input; with another kind of input the call does nothing.
    if (auto* input = as<GUITextInputMobile>(_formField->input()->txtInput()))
        input->styleGUITextInputMobile()->sSoftKeyboardType = sKind;
}

void GUIUserInputField::setInput(const QString& sText) { _formField->setText(sText); }
QString GUIUserInputField::getInput() const { return _formField->sText(); }
void GUIUserInputField::setFocus() { _formField->setFocus(); }

void GUIUserInputField::enable() { _formField->enable(); }
void GUIUserInputField::disable() { _formField->disable(); }
// Returns false before build() too. The other methods that use _formField need it to exist.
bool GUIUserInputField::bIsEnabled() const { return _formField && _formField->bEnabled(); }

void GUIUserInputField::setAvailability(bool bEnabled)
{
    if (bEnabled)
        enable();
    else
        disable();
}

double GUIUserInputField::inputX() const { return _formField->getInputX(); }
double GUIUserInputField::inputY() const { return _formField->getInputY(); }

void GUIUserInputField::showError(const QString& sErrorText)
{
    // The highlight stays until clearState() removes it; showSuccess() does not touch it.
    if (_styleGUIUserInputField->bShowErrorHighlighting)
        _formField->highlight(true, UtilsColor::COLOR_ERROR_RED_GLOW);
    setState(STATE_ERROR, sErrorText, UtilsColor::COLOR_RED);
}

void GUIUserInputField::showSuccess(const QString& sSuccessText)
{
    setState(STATE_SUCCESS, sSuccessText, UtilsColor::COLOR_KQ_GREEN);
}

void GUIUserInputField::setState(const QString& sState, const QString& sText, Rgb nColor)
{
    _sState = sState;
    // This also brings up the circle, which is hidden at first.
    if (_checkCircle)
        _checkCircle->changeIconState(sState == STATE_SUCCESS);
    // An empty text leaves the former text with its colour and sends no ERROR_EVENT.
    if (_txtState && !sText.isEmpty()) {
        _txtState->setColor(nColor);
        _txtState->setText(sText);
        // Comes last because it sends an event, and a listener may destroy the field.
        showStateText(true);
    }
}

void GUIUserInputField::clearState()
{
    // Typing and focus can call this again and again; the early return keeps them from sending an
    // ERROR_EVENT each time. The state is reset before that event goes out, so a listener already
    // finds the field normal.
    if (bInNormalState())
        return;
    _sState = STATE_NORMAL;
    if (_styleGUIUserInputField->bShowErrorHighlighting)
        _formField->highlight(false);
    if (_checkCircle)
        _checkCircle->hide();
    if (_txtState)
        showStateText(false);
}

void GUIUserInputField::showStateText(bool bShow)
{
    _txtState->bIsVisible(bShow);
    // The event carries the text element, so a listener can see from it whether the text is now
    // visible.
    dispatchEvent(ElementEvent(ElementEvent::ERROR_EVENT, _txtState));
}

bool GUIUserInputField::bShowsStateText() const { return _txtState && _txtState->bIsVisible(); }

void GUIUserInputField::onFocus()
{
    if (_styleGUIUserInputField->bClearStateOnFocus)
        clearState();
}

void GUIUserInputField::onChange()
{
    // Clearing comes before CHANGE_EVENT, so an owner that checks the text on that event and calls
    // showError() keeps its fresh result.
    if (_styleGUIUserInputField->bClearStateOnChange)
        clearState();
    // Whoever hears that the text below the input has gone may destroy the field.
    if (!bIsDestroyed())
        dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this));
}

void GUIUserInputField::onKeyDown(const KeyEvent& event)
{
    // The Return that closed the typing window does not count as ON_ENTER. For an input that is
    // not mobile the cast gives nullptr, and every Return or keypad Enter is passed on.
    const auto* input = as<GUITextInputMobile>(_formField->input()->txtInput());
    const bool bHasClosedWindow = input && input->bHasReturnClosedWindow();
    if (!bHasClosedWindow && (event.key() == Qt::Key_Return || event.key() == Qt::Key_Enter))
        dispatchEvent(ElementKeyEvent(ElementKeyEvent::ON_ENTER, this));
}
