#include "elements/registration/GUIWindowQuestManagerClubName.h"

#include "core/util/GLocale.h"
#include "elements/userInputFields/GUIUserInputField.h"
#include "game/gateway/RegistrationGateway.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/rules/UtilsAccount.h"
#include "game/stores/DataStorage.h"
#include "runtime/text/Letters.h"

void GUIWindowQuestManagerClubName::openOnce()
{
    // Remembers the window beyond the screen that opens it: that may be built anew while the player types the names.
    struct Opened : Object {
        Weak<GUIWindowQuestManagerClubName> window;
    };
    auto& window = perLogin<Opened>()->window;
    if (!window || window->bIsDestroyed())
        window = make<GUIWindowQuestManagerClubName>().get();
}

void GUIWindowQuestManagerClubName::constructed()
{
    GUIWindowRegistration::constructed();
    setSize(440, 444);
}

void GUIWindowQuestManagerClubName::build()
{
    GUIWindowRegistration::build();
    setTitle(GLocale::getLang(u"label_quest_tutorial_start_02_task1"_s));
    // The mentor always says this here, whatever text the base class has chosen.
    setInfo(u"text_quest_tutorial_managername_task2"_s);
}

void GUIWindowQuestManagerClubName::buildFooter() { buildButton(u"label_ok_caps"_s); }

// Lets the player begin with the name of his manager. If he has chosen that before, the base class has locked its
// field. Then he begins with the name of his club.
void GUIWindowQuestManagerClubName::disableElements()
{
    GUIWindowRegistration::disableElements();
    const bool bHasManagerName = !DataStorage::dataAccount()->v_is_default_alias;
    if (bHasManagerName)
        return _inputClubName->setFocus();
    _inputManagerName->setHint(
        GLocale::getLang(u"label_maxchar"_s, Value::record({{u"0"_s, DataStorage::dataConfigInfo()->max_alias_len}})));
    _inputManagerName->setFocus();
}

void GUIWindowQuestManagerClubName::onRegistrationButtonClicked()
{
    const QString sClub = _inputClubName->getInput(), sManager = _inputManagerName->getInput();
    if (!UtilsAccount::checkClubNameLength(Letters::count(sClub),
                                           {_inputClubName.get(), &GUIUserInputField::showError}) ||
        !UtilsAccount::checkAliasLength(Letters::count(sManager),
                                        {_inputManagerName.get(), &GUIUserInputField::showError}))
        return;
    _inputClubName->clearState();
    _inputManagerName->clearState();
    submit(RegistrationGateway::registerNames(sManager, sClub));
}
