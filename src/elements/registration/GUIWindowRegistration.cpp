#include "elements/registration/GUIWindowRegistration.h"

#include "core/datas/DataFrame.h"
#include "core/events/ElementEvent.h"
#include "core/events/ElementMouseEvent.h"
#include "core/events/TextLinkEvent.h"
#include "core/manager/PopupManager.h"
#include "core/remoteservice/Refusal.h"
#include "core/ui/text/GUITextHtml.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "core/util/HTML.h"
#include "core/util/KQSound.h"
#include "elements/contextContainer/GUIInfoContextContainer.h"
#include "elements/employee/GUIEmployeePortrait.h"
#include "elements/userInputFields/GUIUserInputPassword.h"
#include "game/gateway/ClubGateway.h"
#include "game/gateway/RegistrationGateway.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/records/DataMatch.h"
#include "game/rules/UtilsAccount.h"
#include "game/rules/UtilsGame.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUI_KQ_CheckBox.h"
#include "look/controls/MakeButton.h"
#include "look/panels/GUIInfoContainer.h"
#include "runtime/text/Letters.h"

namespace {

// Stands in the field while the account has a password.
constexpr Literal HIDDEN_PASSWORD = u"******";

constexpr double FieldWidth = 280;

constexpr Literal TERMS = u"terms", CONDITIONS = u"conditions";

QString mandatory(const QString& sLocaId)
{
    return GLocale::getLang(sLocaId) + u' ' + GLocale::getLang(u"label_mandatory_bracket"_s);
}

QString linkTo(const QString& sLocaId, const QString& sId)
{
    return GUITextHtml::createLinkTag(GLocale::getLang(sLocaId), Value::record({{u"id"_s, sId}}));
}

// Makes one of the fields that stand one above the other in a column.
template <class Field>
Ref<Field> makeField(const GUIInfoContainer* column, double nWidth, int nRow, int nRows = 2)
{
    constexpr double HalfHeight = 22;
    const auto field = make<Field>(column->getContainer());
    StyleGUIUserInputField& style = *field->styleGUIUserInputField();
    style.bShowIcon = style.bShowCheckIcons = style.bShowStateText = true;
    style.bShowErrorHighlighting = style.bClearStateOnChange = true;
    field->move((column->width() - nWidth) / 2, (nRow + 0.5) * column->height() / nRows - HalfHeight,
                GUIElement::Rounded);
    return field;
}

// Returns the function by which UtilsAccount says in the field what is wrong.
UtilsAccount::ShowError showErrorIn(GUIUserInputField* field) { return {field, &GUIUserInputField::showError}; }

// Returns whether the address can be sent. If not, its field says what is wrong. Special characters are allowed, since
// many addresses have a "-" or a "+".
bool checkEmail(const QString& sEmail, GUIUserInputField* field)
{
    return UtilsAccount::checkNewEMail(sEmail, showErrorIn(field), !UtilsAccount::CheckSpecialCharacters);
}

} // namespace

double GUIWindowRegistration::CONT_MANAGER_WIDTH() const { return bIsWide() ? 320 : getContainerWidth() - 2 * MARGIN; }

Ref<GUIWindowRegistration> GUIWindowRegistration::secureAccount()
{
    const auto window = make<GUIWindowRegistration>(WithPassword);
    window->setPasswordFocus();
    return window;
}

void GUIWindowRegistration::constructed()
{
    GUI_KQ_Window::constructed();
    if (bInstantBuild)
        setSize(bIsWide() ? 712 : 440, bIsWide() ? 506 : 538);
}

void GUIWindowRegistration::init()
{
    GUI_KQ_Window::init();
    styleGUIWindow()->bIsModal = true;
    styleGUIWindow()->bDrawOkButton = false;
}

void GUIWindowRegistration::build()
{
    GUI_KQ_Window::build();
    setLocaTitle(u"label_registration_caps"_s);
    buildHeader();
    buildManagerContent();
    buildAccountContent();
    buildFooter();
    disableElements();
}

void GUIWindowRegistration::buildHeader()
{
    constexpr double Size = 100, Gap = 10, Peak = 8;
    _portrait = make<GUIEmployeePortrait>(getContainer());
    _portrait->styleEmployeePortrait()->bHasBackground = true;
    _portrait->styleEmployeePortrait()->bHasOutline = true;
    _portrait->styleEmployeePortrait()->bIsCloseUp = false;
    _portrait->move(MARGIN, COLUMNS_Y - MARGIN - Size);
    _portrait->setSize(Size, Size);
    _portrait->loadImageByURL(u"employee/staff_mentor_friendly_1.swf"_s);

    _contextInfo = make<GUIInfoContextContainer>(_portrait, getContainer());
    _contextInfo->styleGUIInfoContextContainer()->bShowIcon = false;
    _contextInfo->styleGUISimpleContextContainer()->nContextOffsetX = Gap;
    _contextInfo->setSize(getContainerWidth() - 2 * MARGIN - Size - Gap - Peak, Size);
    setInfo(u"text_registrationinfo_beta"_s);
}

void GUIWindowRegistration::setInfo(const QString& sLocaId, const Value& oReplace)
{
    if (_contextInfo)
        _contextInfo->setData({.sLocaId = sLocaId, .oReplace = oReplace});
}

Ref<GUIInfoContainer> GUIWindowRegistration::makeColumn(double nHeight, double x, double nWidth) const
{
    const auto column = make<GUIInfoContainer>(getContainer());
    column->styleGUIContainer()->bHasTitleBar = false;
    column->move(x, COLUMNS_Y);
    column->setSize(std::isnan(nWidth) ? CONT_MANAGER_WIDTH() : nWidth, nHeight);
    return column;
}

void GUIWindowRegistration::buildManagerContent()
{
    _contManager = makeColumn(CONT_MANAGER_HEIGHT);
    constexpr int RoomForFields = 2;
    buildManagerName(RoomForFields);

    _inputClubName = makeField<GUIUserInputField>(_contManager, FieldWidth, 1);
    _inputClubName->styleGUIUserInputField()->styleGUITextInput->nMaxChars =
        wrapInt(DataStorage::dataConfigGeneral()->max_char_club_name);
    _inputClubName->styleGUIUserInputField()->styleGUITextInput->sRestrict =
        DataStorage::dataConfigGeneral()->special_chars_club_name;
    _inputClubName->setSize(FieldWidth);
    _inputClubName->initData({.sIcon = u"menu/ab_club.swf"_s, .sLabel = GLocale::getLang(u"label_clubname"_s)});
    _inputClubName->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIWindowRegistration::onClubNameChanged});
}

void GUIWindowRegistration::buildManagerName(int nFields)
{
    _inputManagerName = makeField<GUIUserInputField>(_contManager, FieldWidth, 0, nFields);
    _inputManagerName->styleGUIUserInputField()->styleGUITextInput->nMaxChars =
        int(DataStorage::dataConfigInfo()->max_alias_len);
    _inputManagerName->styleGUIUserInputField()->styleGUITextInput->sRestrict =
        DataStorage::dataConfigGeneral()->special_chars_alias;
    _inputManagerName->setSize(FieldWidth);
    _inputManagerName->initData({.sIcon = u"icons/top_manager.swf"_s, .sLabel = mandatory(u"label_managername"_s)});
    _inputManagerName->addEventListener(ElementEvent::CHANGE_EVENT,
                                        {this, &GUIWindowRegistration::onManagerNameChanged});
}

void GUIWindowRegistration::buildAccountContent()
{
    if (!bIsWide())
        return;
    constexpr double Width = 320, Height = 266, NarrowField = 240;
    buildAccountColumn(getContainerWidth() - MARGIN - Width, Width, Height, NarrowField,
                       !DataStorage::dataAccount()->v_pwd_set, bNeedsEmail());
    _inputPassword->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIWindowRegistration::onPasswordChanged});
    _inputEmail->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIWindowRegistration::onEmailChanged});
}

void GUIWindowRegistration::buildAccountColumn(double x, double nWidth, double nHeight, double nFieldWidth,
                                               bool bPasswordNeeded, bool bEmailNeeded)
{
    // The eye stands behind the password's field. Together they are centred, and the address begins at the same place.
    constexpr double RowWidth = 280;
    const auto label = [](const QString& sLocaId, bool bNeeded) {
        return bNeeded ? mandatory(sLocaId) : GLocale::getLang(sLocaId);
    };
    _contAccount = makeColumn(nHeight, x, nWidth);
    _inputPassword = makeField<GUIUserInputPassword>(_contAccount, RowWidth, 0);
    const bool bIsNew = !DataStorage::dataAccount()->v_pwd_set;
    // Adds an eye. A tap on it shows and hides the password.
    if (bIsNew || bIsWide())
        _inputPassword->styleGUIUserInputPassword()->sVisibilityMode = u"button"_s;
    _inputPassword->styleGUIUserInputPassword()->bEnableSecurityLevel(bIsNew);
    _inputPassword->setSize(nFieldWidth);
    _inputPassword->initData(
        {.sIcon = u"icons/registration_passwort.swf"_s, .sLabel = label(u"label_password"_s, bPasswordNeeded)});

    _inputEmail = makeField<GUIUserInputField>(_contAccount, RowWidth, 1);
    _inputEmail->setSize(nFieldWidth);
    _inputEmail->initData({.sIcon = u"menu/ab_mail.swf"_s,
                           .sLabel = label(u"label_email"_s, bEmailNeeded),
                           .sHint = GLocale::getLang(u"label_email_use"_s)});
    _inputEmail->setKeyboard(u"email"_s);
}

void GUIWindowRegistration::buildFooter()
{
    constexpr double Gap = 14;
    const double y = COLUMNS_Y + CONT_MANAGER_HEIGHT + Gap;
    _cbNewsletter = make<GUI_KQ_CheckBox>(getContainer(), BuildAtOnce);
    _cbNewsletter->move(MARGIN, y);
    _cbNewsletter->setLocaLabel(u"label_newsletterorder"_s);
    _cbNewsletter->select();

    const auto txtTerms =
        makeText<GUITextHtml>(getContainer(), {MARGIN, y + _cbNewsletter->height() + Gap, CONT_MANAGER_WIDTH()},
                              greyText().wrapped(), u"label_terms_conditions2"_s,
                              Value::record({{u"terms"_s, markup(linkTo(u"label_terms"_s, TERMS))},
                                             {u"conditions"_s, markup(linkTo(u"label_conditions"_s, CONDITIONS))}}));
    txtTerms->addEventListener(TextLinkEvent::CLICK_EVENT, {this, &GUIWindowRegistration::onTermsClicked});

    buildButton(u"label_register_caps"_s);
}

void GUIWindowRegistration::buildButton(const QString& sLocaId)
{
    constexpr double Gap = 14;
    _btnRegistration = makeButton(getContainer(), {}, sLocaId);
    const double nRight = getContainerWidth() - MARGIN - _btnRegistration->width();
    _btnRegistration->move(
        bIsWide() ? _contAccount->x() + (_contAccount->width() - _btnRegistration->width()) / 2 : nRight,
        getContainerHeight() - _btnRegistration->height() - Gap);
    _btnRegistration->addEventListener(ElementMouseEvent::CLICK_EVENT,
                                       {this, &GUIWindowRegistration::onRegistrationButtonClicked});
}

void GUIWindowRegistration::disableElements()
{
    const Data_account& account = *DataStorage::dataAccount();
    if (account.v_is_default_alias) {
        // The name that the game has made up is no input: without these words he would take it for one.
        _inputManagerName->setHint(GLocale::getLang(u"text_oldname"_s, Value::record({{u"0"_s, account.alias}})));
    } else {
        _inputManagerName->setInput(account.alias);
        _inputManagerName->disable();
    }
    // A player whose club was given away has no club.
    if (const Data_club* club = DataStorage::dataClub())
        _inputClubName->suggest(club->name);
    if (_inputPassword && account.v_pwd_set) {
        _inputPassword->setInput(HIDDEN_PASSWORD);
        _inputPassword->disable();
        _inputEmail->setFocus();
    }
}

void GUIWindowRegistration::setPasswordFocus()
{
    if (_inputPassword)
        _inputPassword->setFocus();
}

void GUIWindowRegistration::onManagerNameChanged()
{
    dropCheckOf(_inputManagerName);
    const QString sName = _inputManagerName->getInput();
    if (UtilsAccount::checkAliasLength(Letters::count(sName), showErrorIn(_inputManagerName)))
        check(_inputManagerName, RegistrationGateway::judgeManagerName(sName));
}

void GUIWindowRegistration::onClubNameChanged()
{
    dropCheckOf(_inputClubName);
    if (!preCheckClubName())
        return;
    _bClubNameChanged = true;
    check(_inputClubName, ClubGateway::judgeName(_inputClubName->getInput()));
}

bool GUIWindowRegistration::preCheckClubName() const
{
    return UtilsAccount::checkClubNameLength(Letters::count(_inputClubName->getInput()), showErrorIn(_inputClubName));
}

// Enables the button again after a refusal. For the other fields a check does so, but the gateway judges the password
// only with the whole form.
void GUIWindowRegistration::onPasswordChanged() { _btnRegistration->enable(); }

void GUIWindowRegistration::onEmailChanged()
{
    dropCheckOf(_inputEmail);
    const QString sEmail = _inputEmail->getInput();
    if (sEmail.isEmpty() && !bNeedsEmail())
        return _btnRegistration->enable();
    if (checkEmail(sEmail, _inputEmail))
        check(_inputEmail, RegistrationGateway::judgeEmail(sEmail));
}

void GUIWindowRegistration::check(const GUIUserInputField* field, const Ref<RPCRequest>& judgement)
{
    _checkedField = field;
    _rpcCheck.start(judgement, {this, &GUIWindowRegistration::onDataCheckPassed},
                    toldBy(this, &GUIWindowRegistration::onDataCheckFailed), sCheckLoading);
}

void GUIWindowRegistration::dropCheckOf(const GUIUserInputField* field)
{
    if (_checkedField == field)
        _rpcCheck.drop();
}

GUIUserInputField* GUIWindowRegistration::fieldOf(const QString& sName) const
{
    if (sName == u"managername")
        return _inputManagerName;
    if (sName == u"email")
        return _inputEmail;
    if (sName == u"password")
        return _inputPassword;
    return _inputClubName;
}

void GUIWindowRegistration::onDataCheckPassed(const Ref<DataVect>& records)
{
    const auto* result = records->getElement<Data_result>();
    if (GUIUserInputField* field = result ? fieldOf(result->value.toText()) : nullptr)
        field->showSuccess();
    _btnRegistration->enable();
}

void GUIWindowRegistration::onDataCheckFailed(const Ref<DataVect>& records)
{
    const auto* exception = records->getElement<Data_exception_showclient>();
    const QString sField = exception ? exception->err_failed_action : QString();
    GUIUserInputField* const field = exception ? fieldOf(sField) : nullptr;
    if (field)
        field->showError(reasonOf(*records));
    else
        PopupManager::showRefusal(*records);
    // Without the name of a field that is here another try may do. Else the player has to change something first.
    if (field && !sField.isEmpty())
        _btnRegistration->disable();
    // submit() has disabled the whole window. The button keeps its own state.
    enable();
}

bool GUIWindowRegistration::bAsksForPassword() const { return _inputPassword && _inputPassword->bIsEnabled(); }

bool GUIWindowRegistration::bNeedsEmail()
{
    const Data_account& account = *DataStorage::dataAccount();
    return account.v_pwd_set && !account.v_email_set;
}

bool GUIWindowRegistration::checkInput() const
{
    if (!UtilsAccount::checkAliasLength(Letters::count(_inputManagerName->getInput()), showErrorIn(_inputManagerName)))
        return false;
    if (bAsksForPassword() &&
        !UtilsAccount::checkPasswordLength(_inputPassword->getInput().size(), showErrorIn(_inputPassword)))
        return false;
    const QString sEmail = _inputEmail ? _inputEmail->getInput() : QString();
    if (_inputEmail && sEmail.isEmpty() && bNeedsEmail()) {
        _inputEmail->showError();
        return false;
    }
    return preCheckClubName() && (sEmail.isEmpty() || checkEmail(sEmail, _inputEmail));
}

void GUIWindowRegistration::onRegistrationButtonClicked()
{
    if (!checkInput())
        return KQSound::getInstance()->play(u"sounds/sfx_error1.mp3"_s);
    const RegistrationGateway::Form form{.sManager = _inputManagerName->getInput(),
                                         .sClub = _bClubNameChanged ? _inputClubName->getInput() : u""_s,
                                         .sPassword = bAsksForPassword() ? _inputPassword->getInput() : QString(),
                                         .sEmail = _inputEmail ? _inputEmail->getInput() : QString(),
                                         .bNewsletter = _cbNewsletter->bIsSelected()};
    for (GUIUserInputField* field :
         std::initializer_list<GUIUserInputField*>{_inputManagerName, _inputClubName, _inputPassword, _inputEmail}) {
        if (field)
            field->clearState();
    }
    submit(RegistrationGateway::registerAccount(form));
}

void GUIWindowRegistration::submit(const Order& form, const QString& sLoading)
{
    _rpcCheck.drop();
    disable();
    _rpcRegistration.start(form, {this, &GUIWindowRegistration::onRegistered},
                           toldBy(this, &GUIWindowRegistration::onRegistrationFailed), sLoading);
}

void GUIWindowRegistration::onRegistered()
{
    dispatchEvent(ElementEvent(ElementEvent::COMPLETE_EVENT, this));
    close();
}

void GUIWindowRegistration::onRegistrationFailed(const Ref<DataVect>& records) { onDataCheckFailed(records); }

void GUIWindowRegistration::onTermsClicked(const TextLinkEvent& event)
{
    const QString sId = event.oLinkData()[u"id"_s].toText();
    if (sId == TERMS)
        UtilsGame::showTerms();
    else if (sId == CONDITIONS)
        UtilsGame::showConditions();
}
