#include "frame/quests/GUIWindowQuestManagerName.h"

#include "core/events/ElementKeyEvent.h"
#include "core/ui/GUIUtils.h"
#include "core/ui/text/GUIText.h"
#include "core/util/GLocale.h"
#include "elements/contextContainer/GUIInfoContextContainer.h"
#include "elements/employee/GUIEmployeePortrait.h"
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

static constexpr double Width = 440, PanelHeight = 110, Footer = 62;

void GUIWindowQuestManagerName::constructed()
{
    GUIWindowRegistration::constructed();
    setSize(Width, COLUMNS_Y + PanelHeight + Footer);
    layOut();
}

void GUIWindowQuestManagerName::layOut()
{
    constexpr double AroundText = 40, BelowBubble = 20, AboveEdge = 18;
    const double nPortrait = _portrait->height(), nBubble = std::round(_contextInfo->txt()->height() + AroundText);
    // A bubble that is higher than the portrait begins level with it, and goes on pointing at it.
    const double nExcess = std::max(0.0, nBubble - nPortrait);
    _portrait->move(MARGIN, MARGIN);
    _contextInfo->styleGUISimpleContextContainer()->nContextOffsetY = std::round(nExcess / 2);
    _contextInfo->resize(_contextInfo->getContainerWidth(), nBubble);
    sayTask();
    const double yPanel = MARGIN + nPortrait + nExcess + BelowBubble;
    _contManager->move(MARGIN, yPanel);
    resize(Width, yPanel + PanelHeight + _btnRegistration->height() + Footer);
    _btnRegistration->move(Unset, getContainerHeight() - _btnRegistration->height() - AboveEdge);
    GUIUtils::centerInStage(this);
}

void GUIWindowQuestManagerName::build()
{
    GUIWindowRegistration::build();
    setTitle(GLocale::getLang(u"label_quest_tutorial_start_02_task1"_s));
    sayTask();
}

void GUIWindowQuestManagerName::sayTask()
{
    // The id of the quest to which the text belongs.
    constexpr int Quest = 41;
    setInfo(u"text_quest_tutorial_managername_task1"_s, UtilsTutorial::getReplacement(Quest));
}

void GUIWindowQuestManagerName::buildManagerContent()
{
    _contManager = makeColumn(PanelHeight);
    constexpr int FieldsInColumn = 1;
    buildManagerName(FieldsInColumn);
    _inputManagerName->initData(
        {.sIcon = u"icons/top_manager.swf"_s, .sLabel = GLocale::getLang(u"label_managername"_s)});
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

void GUIWindowQuestManagerName::onManagerNameChanged()
{
    // The player who has emptied the field is about to type another name.
    if (_inputManagerName->getInput().isEmpty())
        return dropCheckOf(_inputManagerName);
    GUIWindowRegistration::onManagerNameChanged();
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
