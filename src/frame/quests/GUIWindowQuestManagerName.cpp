#include "frame/quests/GUIWindowQuestManagerName.h"

#include "core/events/ElementKeyEvent.h"
#include "core/util/GLocale.h"
#include "elements/userInputFields/GUIUserInputField.h"
#include "frame/quests/QuestBook.h"
#include "game/gateway/AccountGateway.h"
#include "game/records/DataConfig.h"
#include "game/records/DataQuest.h"
#include "game/rules/UtilsAccount.h"
#include "game/rules/UtilsTutorial.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/panels/GUIInfoContainer.h"
#include "runtime/text/Letters.h"

static constexpr double PanelHeight = 110;

void GUIWindowQuestManagerName::constructed()
{
    constexpr double Width = 440, Footer = 90;
    GUIWindowRegistration::constructed();
    setSize(Width, COLUMNS_Y + PanelHeight + Footer);
}

void GUIWindowQuestManagerName::build()
{
    GUIWindowRegistration::build();
    // The id of the quest to which these texts belong.
    constexpr int Quest = 41;
    setTitle(GLocale::getLang(u"label_quest_tutorial_start_02_task1"_s));
    setInfo(u"text_quest_tutorial_managername_task1"_s, UtilsTutorial::getReplacement(Quest));
}

void GUIWindowQuestManagerName::buildManagerContent()
{
    _contManager = makeColumn(PanelHeight);
    constexpr int FieldsInColumn = 1;
    buildManagerName(FieldsInColumn);
    _inputManagerName->addEventListener(ElementKeyEvent::ON_ENTER, {this, &GUIWindowQuestManagerName::onEnter});
}

void GUIWindowQuestManagerName::buildFooter() { buildButton(u"label_ok_caps"_s); }

// Called when all is built. Nothing is filled in or locked here: the field says how long a name may be, and the button
// waits for one.
void GUIWindowQuestManagerName::disableElements()
{
    _inputManagerName->setHint(
        GLocale::getLang(u"label_maxchar"_s, Value::record({{u"0"_s, DataStorage::dataConfigInfo()->max_alias_len}})));
    _btnRegistration->disable();
}

void GUIWindowQuestManagerName::onEnter()
{
    // The button is enabled once the gateway has accepted the name.
    if (_btnRegistration->bEnabled())
        onRegistrationButtonClicked();
}

void GUIWindowQuestManagerName::onRegistrationButtonClicked()
{
    const QString sName = _inputManagerName->getInput();
    // If the name is too short or too long, the field says so.
    if (_inputManagerName->bInErrorState() ||
        !UtilsAccount::checkAliasLength(Letters::count(sName),
                                        {_inputManagerName.get(), &GUIUserInputField::showError}))
        return;
    submit(AccountGateway::rename(sName), u"change_manager_name"_s);
}

void GUIWindowQuestManagerName::onRegistered()
{
    QuestBook::getInstance()->tellRead(*_quest);
    close();
}
