#include "views/login/GUIWindowTempAccount.h"

#include "core/datas/DataFrame.h"
#include "core/events/ElementEvent.h"
#include "core/events/ElementKeyEvent.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/util/GLocale.h"
#include "elements/userInputFields/GUIUserInputField.h"
#include "frame/GameController.h"
#include "look/controls/MakeButton.h"
#include "look/panels/GUIInfoContainer.h"
#include "views/login/FormError.h"
#include "views/login/TempAccount.h"

void GUIWindowTempAccount::constructed()
{
    GUI_KQ_Window::constructed();
    styleGUIWindow()->bDrawOkButton = false;
    setSize(440, 411);
}

void GUIWindowTempAccount::build()
{
    constexpr double PanelWidth = 373, PanelHeight = 240, FieldWidth = 300, FieldHeight = 44, Margin = 24;
    GUI_KQ_Window::build();
    setTitle(GLocale::getLang(u"label_quest_tutorial_start_02_task1"_s));
    const auto panel = make<GUIInfoContainer>(getContainer());
    panel->styleGUIContainer()->bHasTitleBar = false;
    panel->move((getContainerWidth() - PanelWidth) / 2, (getContainerHeight() - PanelHeight) / 2, Rounded);
    panel->setSize(PanelWidth, PanelHeight);

    _inputName = make<GUIUserInputField>(panel->getContainer());
    _inputName->styleGUIUserInputField()->bShowIcon = true;
    _inputName->styleGUIUserInputField()->bShowErrorHighlighting = true;
    _inputName->move((PanelWidth - FieldWidth) / 2, 2 * Margin);
    _inputName->setSize(FieldWidth, FieldHeight);
    _inputName->initData({.sIcon = u"icons/top_manager.swf"_s, .sLabel = GLocale::getLang(u"label_managername"_s)});
    _inputName->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIWindowTempAccount::onInput});
    _inputName->addEventListener(ElementKeyEvent::ON_ENTER, {this, &GUIWindowTempAccount::onEnter});

    _btnSend =
        makeButton(panel->getContainer(), {}, u"label_register_caps"_s, {this, &GUIWindowTempAccount::registerAccount});
    _btnSend->move((PanelWidth - _btnSend->width()) / 2, PanelHeight - _btnSend->height() - Margin);
    _btnSend->disable();

    const double nErrorY = _inputName->y() + FieldHeight;
    _txtError = make<FormError>(panel->getContainer());
    _txtError->move(Margin, nErrorY);
    _txtError->setSize(PanelWidth - 2 * Margin, _btnSend->y() - nErrorY);
    _inputName->setFocus();
}

void GUIWindowTempAccount::onInput()
{
    _txtError->clearError();
    enableIf(_btnSend, !_inputName->getInput().isEmpty());
}

void GUIWindowTempAccount::onEnter()
{
    if (_btnSend->bEnabled())
        registerAccount();
}

void GUIWindowTempAccount::registerAccount()
{
    if (_inputName->getInput().isEmpty())
        return rejectName(u"text_reset_error_2"_s);
    _txtError->clearError();
    // Another order would end the session of the first one, and start a second club.
    _btnSend->disable();
    _inputName->disable();
    _newAccount = make<TempAccount>();
    _newAccount->create(_inputName->getInput(), {this, &GUIWindowTempAccount::onRegistered},
                        {this, &GUIWindowTempAccount::onRegistrationFailed});
}

// Opens the game with the token that the answer has brought.
void GUIWindowTempAccount::onRegistered()
{
    close();
    GameController::getInstance()->goToStartView();
}

void GUIWindowTempAccount::onRegistrationFailed(const Ref<DataVect>& records)
{
    _btnSend->enable();
    _inputName->enable();
    const auto* reason = records->getElement<Data_exception_showclient>();
    const bool bIsNameWrong = reason && reason->err_failed_action == u"checkAccount";
    // The code of a refusal is the key of its text.
    if (bIsNameWrong)
        rejectName(reason->code);
    else
        _txtError->showError(FormError::keyOfReason(records), {});
}

void GUIWindowTempAccount::rejectName(const QString& sLocaId)
{
    _txtError->showError(sLocaId, {_inputName});
    _btnSend->disable();
}
