/*
 * Builds a password input whose style decides in build() which extras exist: an eye as a button or
 * a picture, and a strength display under the input. Later methods therefore test the pointer of
 * an extra before they use it. A timer drives checkSecurity(), which passes a changed text to the
 * gateway; the answer reaches onSecurityChecked(), which stores it, shows the level and then tells
 * the listeners.
 */
#include "elements/userInputFields/GUIUserInputPassword.h"

#include "core/datas/DataVect.h"
#include "core/events/ElementEvent.h"
#include "core/timer/GameTimer.h"
#include "core/ui/controls/GUIInputField.h"
#include "game/gateway/RegistrationGateway.h"
#include "game/records/DataClub.h"
#include "look/controls/GUICheckCircle.h"
#include "look/controls/GUISecureLockField.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/controls/MakeButton.h"

void StyleGUIUserInputPassword::bEnableSecurityLevel(bool bEnable)
{
    _bEnableSecurityLevel = bEnable;
    // Enabling turns the display on as well, but disabling leaves it as it was: after true and
    // then false, bShowSecurityLevel is still true.
    bShowSecurityLevel |= bEnable;
}

Ref<StyleGUIUserInputField> GUIUserInputPassword::initStyle() const { return make<StyleGUIUserInputPassword>(); }

StyleGUIUserInputPassword* GUIUserInputPassword::styleGUIUserInputPassword() const
{
    return static_cast<StyleGUIUserInputPassword*>(styleGUIUserInputField().get());
}

void GUIUserInputPassword::build()
{
    // The base class goes first, because the extras take their place and size from formField().
    GUIUserInputField::build();
    const StyleGUIUserInputPassword& style = *styleGUIUserInputPassword();
    if (style.sVisibilityMode == u"button")
        buildEyeButton();
    else if (style.sVisibilityMode == u"on")
        buildEyeImage();
    showEye();
    if (style.bShowSecurityLevel)
        buildSecureLock();
}

void GUIUserInputPassword::buildEyeButton()
{
    const double nSide = formField()->getInputHeight();
    _btnEye = make<GUI_KQ_Button>(getContent());
    _btnEye->styleGUIButton()->rounding.setAll(0);
    _btnEye->styleGUI_KQ_Button()->colorGradDescrBG.aColor = {0xA0A0A0, 0xAAAAAA};
    _btnEye->styleGUI_KQ_Button()->lineStyleDescrOutline = {1, 0x8E8E8E};
    setUpButton(*_btnEye, {.w = nSide, .h = nSide}, {}, {this, &GUIUserInputPassword::onEyeClick});
    placeEye(_btnEye);
}

void GUIUserInputPassword::buildEyeImage()
{
    constexpr double Side = 24;
    constexpr Rgb Color = 0xA4A4A4;
    _imgEye = make<GUIImage>(getContent());
    _imgEye->styleGUIImage()->tint(Color);
    _imgEye->setSize(Side, Side);
    placeEye(_imgEye);
}

// Places the eye right after the input. The check circle makes room.
void GUIUserInputPassword::placeEye(GUIElement* eye)
{
    const GUIFormField& form = *formField();
    // The eye needs its final size before this, as the check circle moves right by its width. A
    // second call would move the circle again, so this runs once, for the one eye that build()
    // makes.
    eye->move(form.x() + form.width(), form.y() + form.input()->y());
    if (checkCircle())
        checkCircle()->move(checkCircle()->x() + eye->width());
}

void GUIUserInputPassword::showEye()
{
    const QString sIcon = _bIsMasked ? u"icons/ysq_eyeclosed.swf"_s : u"icons/ysq_eyeopen.swf"_s;
    if (_btnEye)
        _btnEye->addIcon(sIcon, GUI_Enum_Alignment::CENTER);
    if (_imgEye)
        _imgEye->loadImage(sIcon);
}

void GUIUserInputPassword::buildSecureLock()
{
    constexpr double Width = 115, Height = 20, Gap = 4;
    _secureLock = make<GUISecureLockField>(getContent());
    _secureLock->move(formField()->x(), formField()->y() + formField()->height() + Gap);
    _secureLock->setSize(Width, Height);
    _secureLock->hide();
    // Despite its name the event comes whenever the state text appears or goes.
    addEventListener(ElementEvent::ERROR_EVENT, {this, &GUIUserInputPassword::showSecureLock});
    // The style is read here only, so enabling the check after build() starts no timer. Without it
    // the level comes from callers of showPasswordQuality().
    if (styleGUIUserInputPassword()->bEnableSecurityLevel())
        GameTimer::getInstance()->addCallback({this, &GUIUserInputPassword::checkSecurity}, SECURITY_CHECK_INTERVAL);
}

// Shows the strength of the password, unless the state text needs the same place.
void GUIUserInputPassword::showSecureLock()
{
    if (_secureLock)
        _secureLock->bIsVisible(styleGUIUserInputPassword()->bShowSecurityLevel && !bShowsStateText());
}

void GUIUserInputPassword::showPasswordQuality(quint32 quality)
{
    // The level is set even while a state text covers the place; the lock then appears with it
    // once the text goes.
    if (_secureLock)
        _secureLock->setSecureLevel(quality);
    showSecureLock();
}

void GUIUserInputPassword::showError(const QString& sErrorText)
{
    GUIUserInputField::showError(sErrorText);
    // The error text takes the lock's place. showSecureLock() brings the lock back when an event
    // reports that the text has gone.
    if (_secureLock)
        _secureLock->hide();
}

void GUIUserInputPassword::enable()
{
    GUIUserInputField::enable();
    if (_btnEye)
        _btnEye->enable();
}

void GUIUserInputPassword::disable()
{
    GUIUserInputField::disable();
    if (_btnEye)
        _btnEye->disable();
}

void GUIUserInputPassword::changePasswordMode(bool bPasswordMode)
{
    // Set before showEye(), which picks the icon by this flag.
    _bIsMasked = bPasswordMode;
    showEye();
    formField()->resetPasswordDisplay(bPasswordMode);
}

void GUIUserInputPassword::onEyeClick()
{
    changePasswordMode(!_bIsMasked);
    dispatchEvent(ElementEvent(ElementEvent::ACTION_EVENT, this));
}

void GUIUserInputPassword::checkSecurity()
{
    const QString sText = getInput();
    // An unchanged text costs no request. _sLastChecked starts empty, so an untouched field asks
    // nothing, but a field that is emptied after a check is sent once more.
    if (sText == _sLastChecked)
        return;
    _sLastChecked = sText;
    // A refusal leaves what is shown, and the next text is checked anew.
    _securityCall.start(RegistrationGateway::judgePassword(sText), {this, &GUIUserInputPassword::onSecurityChecked});
}

void GUIUserInputPassword::onSecurityChecked(const Ref<DataVect>& records)
{
    const Ref<Data_v_check_password> check = as<Data_v_check_password>(records->vectData().value(0));
    if (!check)
        return;
    _dataCheck = check;
    // A negative level becomes 0 before the cast; -1 would otherwise turn into 4294967295 and
    // count as strong. The record is stored first, so that listeners of the event below can read
    // it through dataCheck().
    showPasswordQuality(quint32(std::max(0, check->security_lvl)));
    dispatchEvent(ElementEvent(ElementEvent::UPDATE_EVENT, this));
}
