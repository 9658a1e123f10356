/*
 * Shows the login form and carries the player's input through to the server's answer. login()
 * checks the fields, updates the settings as the switches say, asks first if a saved login would
 * be lost, and goes on to sendLogin(), which locks the form. onLogin() then passes a success to
 * the account handler, unlocks the form with an error, or puts a panel about the sister game in
 * its place. In that last case the form stays hidden and locked until onReturnToLogin() brings it
 * back.
 */
#include "views/login/GUIWindowLogin.h"

#include "core/config/Config.h"
#include "core/events/ElementEvent.h"
#include "core/events/ElementKeyEvent.h"
#include "core/events/TextLinkEvent.h"
#include "core/storage/Settings.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/ui/text/GUITextHtml.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "core/util/Hash.h"
#include "elements/pushButton/GUIPushButton.h"
#include "elements/userInputFields/GUIUserInputPassword.h"
#include "frame/GameController.h"
#include "frame/KQAccountStatusHandler.h"
#include "frame/SavedLogin.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/stores/DataStorage.h"
#include "look/controls/MakeButton.h"
#include "look/panels/GUIInfoContainer.h"
#include "runtime/window/Device.h"
#include "views/login/FormError.h"

namespace {

constexpr double PanelWidth = 392, PanelHeight = 316, PanelY = 16;
constexpr double FieldWidth = 300, FieldHeight = 44, Gap = 8;

// Serves both the form and the panel about the sister game. They get the same place and size, so
// one can stand in for the other.
Ref<GUIInfoContainer> makePanel(KQSprite* parent, double nParentWidth)
{
    const auto panel = make<GUIInfoContainer>(parent);
    panel->styleGUIContainer()->bHasTitleBar = false;
    panel->move((nParentWidth - PanelWidth) / 2, PanelY);
    panel->setSize(PanelWidth, PanelHeight);
    return panel;
}

} // namespace

void GUIWindowLogin::constructed()
{
    GUI_KQ_Window::constructed();
    styleGUIWindow()->bDrawCloseButton = _bCanReturn;
    styleGUIWindow()->bDrawOkButton = false;
    setSize(440, 411);
}

void GUIWindowLogin::build()
{
    GUI_KQ_Window::build();
    setLocaTitle(u"label_login_caps"_s);
    buildForm();
    // This is the panel's left edge. Each link gets half of the panel's 392, so the second one
    // starts 196 further right and ends flush with the panel's right edge.
    const double x = (getContainerWidth() - PanelWidth) / 2;
    _linkRegister = buildLink(u"label_login_register"_s, u"registration"_s, x, GUI_Enum_Alignment::LEFT);
    _linkPassword = buildLink(u"label_login_password"_s, u"password"_s, x + PanelWidth / 2, GUI_Enum_Alignment::RIGHT);

    // With a developer's settings the client logs in by itself, but only once. That login is not remembered.
    if (!Config::AUTO_LOGIN() || GameController::getInstance()->bWasLoggedIn())
        return;
    _inputName->setInput(Config::DEFAULT_USER());
    _inputPassword->setInput(Config::DEFAULT_PASSWORD());
    // Goes past login(), which would write both fields to the settings and might stop to ask about
    // a saved login. Both links must exist by now, because enableForm() reaches them.
    sendLogin();
}

void GUIWindowLogin::buildForm()
{
    _contForm = makePanel(getContainer(), getContainerWidth());
    KQSprite* container = _contForm->getContainer();

    _inputName = make<GUIUserInputField>(container);
    buildField(_inputName, u"icons/top_manager.swf"_s, u"label_username"_s, 32);
    _inputName->addEventListener(ElementKeyEvent::ON_ENTER, {this, &GUIWindowLogin::onNameEntered});
    _inputName->setInput(Settings::USER_NAME());
    // The switch starts on just when the settings hold a name, so it shows what is stored and
    // needs no setting of its own. The password's switch works in the same way.
    _switchName = buildSwitch(_inputName, !Settings::USER_NAME().isEmpty());
    _switchName->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIWindowLogin::rememberName});

    _inputPassword = make<GUIUserInputPassword>(container);
    buildField(_inputPassword, u"icons/registration_passwort.swf"_s, u"label_password"_s, 126);
    _inputPassword->addEventListener(ElementKeyEvent::ON_ENTER, {this, &GUIWindowLogin::onPasswordEntered});
    _inputPassword->setInput(Settings::PASSWORD());
    _switchPassword = buildSwitch(_inputPassword, !Settings::PASSWORD().isEmpty());
    _switchPassword->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIWindowLogin::rememberPassword});

    _btnLogin = makeButton(container, {}, u"label_login_caps"_s, {this, &GUIWindowLogin::login});
    _btnLogin->move((PanelWidth - _btnLogin->width()) / 2, PanelHeight - _btnLogin->height() - 20);

    // The error text gets the room that is left between the lower switch and the button, so both
    // must have their places first.
    const double nErrorY = _switchPassword->y() + _switchPassword->height();
    _txtError = make<FormError>(container);
    _txtError->move(Gap, nErrorY);
    _txtError->setSize(PanelWidth - 2 * Gap, _btnLogin->y() - nErrorY);
}

// Sets up what both fields have in common. The field is centred in the panel, at x = (392 - 300) /
// 2 = 46, and a change in either one leads to onInput().
void GUIWindowLogin::buildField(GUIUserInputField* field, const QString& sIcon, const QString& sLabel, double y)
{
    field->styleGUIUserInputField()->bShowIcon = true;
    field->styleGUIUserInputField()->bShowErrorHighlighting = true;
    field->move((PanelWidth - FieldWidth) / 2, y);
    field->setSize(FieldWidth, FieldHeight);
    field->initData({.sIcon = sIcon, .sLabel = GLocale::getLang(sLabel)});
    field->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIWindowLogin::onInput});
}

// Puts the switch below its field, flush with the right edge: for a field at 46 that is 46 + 300 -
// 75 = 271. The label takes the rest of the row, 300 - 75 - 8 = 217 wide, and is aligned right so
// that it ends next to the switch.
Ref<GUIPushButton> GUIWindowLogin::buildSwitch(const GUIUserInputField* field, bool bIsOn)
{
    constexpr double Width = 75, Height = 25, IconSize = 15;
    constexpr bool ReplaceColors = true;
    const auto button = make<GUIPushButton>(_contForm->getContainer());
    // The input ends where its icon does, above the lower edge of the field.
    const double nInputEnd = field->y() + GUIUserInputField::IMAGE_SIZE;
    button->move(field->x() + FieldWidth - Width, nInputEnd + Gap);
    button->setSize(Width, Height);
    button->addContent(GUIPushButton::ColorLayer{{UtilsColor::COLOR_KQ_GREEN}},
                       GUIPushButton::ColorLayer{{UtilsColor::COLOR_GRAY_MIDDLE}});
    const auto icon = [](const QString& sPath) {
        return GUIPushButton::IconLayer{
            .assetPath = sPath, .iconWidth = IconSize, .iconHeight = IconSize, .tintColor = UtilsColor::COLOR_WHITE};
    };
    button->addContent(icon(u"icons/checkmark_on.swf"_s), icon(u"icons/registration_remember.swf"_s), !ReplaceColors);
    // The callers add their change listener after this method has returned, so setting the first
    // state here doesn't write to the settings.
    button->select(bIsOn);
    makeText(_contForm->getContainer(), {field->x(), button->y(), FieldWidth - Width - Gap, Height}, greyText().right(),
             u"label_remember"_s);
    return button;
}

// The link tag carries the id in a record. onLink() passes the click on without reading it, so a
// new link needs an id that the window's owner knows.
Ref<GUITextHtml> GUIWindowLogin::buildLink(const QString& sLabel, const QString& sId, double x, const QString& sAlign)
{
    const auto link = makeText<GUITextHtml>(getContainer(), {x, PanelY + PanelHeight + 12, PanelWidth / 2},
                                            whiteText().large().align(sAlign));
    link->setText(GUITextHtml::createLinkTag(GLocale::getLang(sLabel), Value::record({{u"id"_s, sId}})));
    link->addEventListener(TextLinkEvent::CLICK_EVENT, {this, &GUIWindowLogin::onLink});
    return link;
}

// Locks or unlocks all that the player can use in the form. The button follows bEnable alone here,
// whatever the fields hold; onInput() looks at them at the next change.
void GUIWindowLogin::enableForm(bool bEnable)
{
    // The list needs one element type, so the password field is turned into a Ref of its base
    // class.
    for (const Ref<GUIUserInputField>& field : {_inputName, Ref<GUIUserInputField>(_inputPassword)})
        field->setAvailability(bEnable);
    for (const Ref<GUIPushButton>& button : {_switchName, _switchPassword})
        bEnable ? button->enable() : button->disable();
    for (const Ref<GUITextHtml>& link : {_linkRegister, _linkPassword})
        bEnable ? link->enable() : link->disable();
    enableIf(_btnLogin, bEnable);
}

void GUIWindowLogin::onInput()
{
    _txtError->clearError();
    enableIf(_btnLogin, !_inputName->getInput().isEmpty() && !_inputPassword->getInput().isEmpty());
}

void GUIWindowLogin::onNameEntered() { _inputPassword->setFocus(); }

// Enter counts as a tap on the button, so it does nothing while the button is off, be it for an
// empty field or a login that is under way.
void GUIWindowLogin::onPasswordEntered()
{
    if (_btnLogin->bEnabled())
        login();
}

// Runs when the switch changes and again from login(), so that a name typed after the switch was
// set is kept as well.
void GUIWindowLogin::rememberName()
{
    Settings::USER_NAME(_switchName->bIsSelected() ? _inputName->getInput() : u""_s);
}

void GUIWindowLogin::rememberPassword()
{
    Settings::PASSWORD(_switchPassword->bIsSelected() ? _inputPassword->getInput() : u""_s);
}

void GUIWindowLogin::onLink(const TextLinkEvent& event) { dispatchEvent(event); }

// Hashes the field's text anew at each call. onLogin() needs the same digest that was sent, and
// gets it because the form stays locked in between.
QString GUIWindowLogin::getEncryptedPassword() const { return Hash::calculate(_inputPassword->getInput()); }

void GUIWindowLogin::login()
{
    // buildForm() doesn't turn the button off for empty fields, so a tap can come here before
    // onInput() has ever run. All empty fields are collected first, so that they are marked
    // together.
    std::vector<Ref<GUIUserInputField>> aEmpty;
    for (const Ref<GUIUserInputField>& field : {_inputName, Ref<GUIUserInputField>(_inputPassword)}) {
        if (field->getInput().isEmpty())
            aEmpty.push_back(field);
    }
    if (!aEmpty.empty())
        return _txtError->showError(u"text_login_error_2"_s, aEmpty);
    _txtError->clearError();
    // The settings change before the player is asked and before the server answers, so they stay
    // changed if he declines or the login fails.
    rememberName();
    rememberPassword();
    // Here sendLogin() is only the callback of the question, so the form is not locked until the
    // player agrees.
    if (SavedLogin::isOnlyKey())
        SavedLogin::askBefore(this, u"text_login_replaces_club"_s, u"label_login_caps"_s,
                              {this, &GUIWindowLogin::sendLogin});
    else
        sendLogin();
}

// The lock comes before the call. If the answer came at once, a lock set afterwards would undo the
// unlocking in onLogin() and leave the form dead.
void GUIWindowLogin::sendLogin()
{
    enableForm(false);
    GameController::getInstance()->login(_inputName->getInput(), getEncryptedPassword(),
                                         {this, &GUIWindowLogin::onLogin});
}

void GUIWindowLogin::onLogin(bool bSuccessful, const QString& sErrorCode)
{
    if (bSuccessful) {
        // Whoever may play is already on his way into the game; the handler takes care of all others. With the flag off
        // it asks a player whose account will be deleted whether he wants to stay.
        KQAccountStatusHandler* handler = KQAccountStatusHandler::getInstance();
        handler->bIsLogOutRequested(false);
        // The digest and the flag are set before handleState(), so that both are in place
        // whichever way the status leads.
        handler->encryptedPassword(getEncryptedPassword());
        return handler->handleState(DataStorage::dataAccount()->status);
    }
    // The account may belong to the sister game, as one of the error codes says.
    if (sErrorCode == u"text_valdrin_link1")
        return showValdrinLoginInfo();
    // From here on the error code is also the key of the text to show. An empty code falls back to
    // text_login_error_1.
    enableForm(true);
    // Two of the errors say nothing of what the player has entered, so his fields don't turn red.
    if (sErrorCode == u"text_error_general" || sErrorCode == u"text_update_required_caps")
        _txtError->showError(sErrorCode, {});
    else
        _txtError->showError(sErrorCode.isEmpty() ? u"text_login_error_1"_s : sErrorCode, {_inputName, _inputPassword});
}

void GUIWindowLogin::showValdrinLoginInfo()
{
    constexpr double Margin = 20, LogoWidth = 200, LogoHeight = 80, LinkWidth = 250;
    // The three elements have different classes, so the list has to name their common base; the
    // compiler can't deduce one type from the braces.
    for (GUIElement* element : std::initializer_list<GUIElement*>{_contForm, _linkRegister, _linkPassword})
        element->hide();
    setLocaTitle(u"label_oops_caps"_s);
    _contValdrin = makePanel(getContainer(), getContainerWidth());
    KQSprite* container = _contValdrin->getContainer();
    // Returns the y at which the next element can start. A text 40 high at y = 20 gives 20 + 40 +
    // 20 = 80 for the logo.
    const auto text = [&](const QString& sLocaId, double y) {
        const auto made = makeText(container, {Margin, y, PanelWidth - 2 * Margin},
                                   greyText().wrapped().lineSpacing(5).center(), sLocaId);
        return y + made->textHeight() + Margin;
    };
    const double nLogoY = text(u"text_valdrin_link1"_s, Margin);
    const auto logo = make<GUIImage>(container);
    logo->styleGUIImage()->bImageCentered = true;
    logo->move((PanelWidth - LogoWidth) / 2, nLogoY);
    logo->setSize(LogoWidth, LogoHeight);
    logo->loadImage(u"images/Vortelmark_Valdrin_logo_login.swf"_s);
    text(u"text_valdrin_link2"_s, nLogoY + LogoHeight + Margin);

    // The buttons are placed from the panel's lower edge, so their row doesn't depend on how long
    // the translated texts are.
    const auto button = [&](const QString& sLocaId, double x, double w, void (GUIWindowLogin::*onClick)()) {
        const auto made = makeButton(container, {.w = w}, sLocaId, {this, onClick});
        made->move(x, PanelHeight - made->height() - Margin);
        return made;
    };
    button(u"label_valdrin_link_caps"_s, Margin, LinkWidth, &GUIWindowLogin::onValdrinLink);
    // The second button takes what is left of the row: it starts at 20 + 250 + 8 = 278 and is 392
    // - 278 - 20 = 94 wide.
    const double x = Margin + LinkWidth + Gap;
    button(u"label_back_caps"_s, x, PanelWidth - x - Margin, &GUIWindowLogin::onReturnToLogin)->bGreyColored(true);
}

void GUIWindowLogin::onValdrinLink() { openAddress(DataStorage::dataConfigInfo()->game_url_valdrin); }

// Destroys the panel instead of hiding it, since showValdrinLoginInfo() builds a new one each
// time. It must also unlock the form, because onLogin() returned before it came to that.
void GUIWindowLogin::onReturnToLogin()
{
    std::exchange(_contValdrin, nullptr)->destroy();
    _contForm->show();
    _linkRegister->show();
    _linkPassword->show();
    setLocaTitle(u"label_login_caps"_s);
    enableForm(true);
}
