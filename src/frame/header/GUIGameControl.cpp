#include "frame/header/GUIGameControl.h"

#include "core/events/ElementEvent.h"
#include "core/events/SettingsEvent.h"
#include "core/message/ComponentMessenger.h"
#include "core/storage/Settings.h"
#include "core/ui/elements/EndWith.h"
#include "elements/registration/GUIWindowRegistration.h"
#include "frame/header/GUILogoutContextContainer.h"
#include "frame/header/GUILogoutWindow.h"
#include "frame/header/settings/GUISettingsWindow.h"
#include "game/records/DataClub.h"
#include "game/rules/Navigation.h"
#include "game/rules/UtilsAccount.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUIOrderButton.h"
#include "look/controls/MakeButton.h"
#include "runtime/base/PerRun.h"
#include "runtime/window/Device.h"

namespace {

constexpr double ButtonHeight = 28, Gap = 4;

// Many settings rebuild the header, and the settings window with it. The new header opens the window again at this tab
// and entry; -1 if it stays closed.
struct Place {
    int nTab = -1;
    int nEntry = -1;
};
PerRun<Place> reopenAt;

// Whether the player has several clubs, or may found a second one.
bool mayHaveSeveralClubs()
{
    const qint64 nClubs = DataStorage::dataAccount()->v_no_of_clubs;
    const Data_club* club = DataStorage::dataClub();
    return nClubs > 1 || (nClubs == 1 && club && club->v_career_level >= GUILogoutContextContainer::TOP_MANAGER_LEVEL);
}

} // namespace

void GUIGameControl::build()
{
    constexpr bool EndsGame = true;
    _btnLogout = addButton(0, u"logout"_s, {this, &GUIGameControl::onLogout}, EndsGame);
    const double yForum = _height - ButtonHeight;
    addButton(yForum, u"forum"_s, {this, &GUIGameControl::onForum});
    addButton(yForum - ButtonHeight - Gap, u"settings"_s, {this, &GUIGameControl::openSettings});

    if (ComponentMessenger* bus = Navigation::current().hudMessenger())
        bus->addEventListener(GUISettingsWindow::OPEN, {this, &GUIGameControl::onOpenSettings});
    // The priority puts this listener before the one that rebuilds the game for the change.
    Settings::getInstance()->addEventListener(SettingsEvent::CHANGE_EVENT, {this, &GUIGameControl::onSettingsChanged},
                                              1);
    if (reopenAt->nTab >= 0)
        openSettings();
}

Ref<GUI_KQ_Button> GUIGameControl::addButton(double y, const QString& sName, const Listener& onClick, bool bEndsGame)
{
    const Ref<GUI_KQ_Button> button = bEndsGame ? make<GUIOrderButton<>>(this) : make<GUI_KQ_Button>(this);
    if (bEndsGame)
        button->bGreyColored(true);
    // A finger that misses the button must not end the game. With -1 it has to hit the button itself.
    button->styleGUIButton()->nMobileHitareaExtra = bEndsGame ? -1 : Gap;
    setUpButton(*button, {0, y, _width, ButtonHeight}, {}, onClick, sName);
    button->addIcon(u"icons/header_%1.swf"_s.arg(sName), GUI_Enum_Alignment::CENTER);
    return button;
}

void GUIGameControl::openSettings()
{
    if (!_winSettings || _winSettings->bIsDestroyed()) {
        _winSettings = make<GUISettingsWindow>();
        endWith(this, _winSettings);
        _winSettings->addEventListener(ElementEvent::CLOSE_EVENT, {this, &GUIGameControl::onSettingsClosed});
        if (reopenAt->nTab >= 0)
            _winSettings->setActiveTab(reopenAt->nTab, reopenAt->nEntry);
        // To open the settings is a task of the tutorial.
        if (ComponentMessenger* bus = Navigation::current().hudMessenger())
            bus->dispatchMessage({u"tutorial_browserlogin_task1"_s, this});
    }
    reopenAt = Place();
}

// Opens the settings at a place that the message names: the index of a tab, and that of an entry there.
void GUIGameControl::onOpenSettings(const ComponentMessageEvent& message)
{
    openSettings();
    _winSettings->setActiveTab(message.data().at(0).toInt(), message.data().at(1).toInt());
}

void GUIGameControl::onSettingsChanged()
{
    if (!_winSettings || _winSettings->bIsDestroyed())
        return;
    reopenAt = Place{_winSettings->getActiveTab(), _winSettings->getActiveContextMenu()};
}

void GUIGameControl::onSettingsClosed()
{
    _winSettings = nullptr;
    reopenAt = Place();
}

void GUIGameControl::onLogout()
{
    if (mayHaveSeveralClubs()) {
        if (!_contextLogout)
            _contextLogout = make<GUILogoutContextContainer>(_btnLogout);
        _contextLogout->open(GUIContextContainer::Animated, _btnLogout);
    } else if (!DataStorage::dataAccount()->v_pwd_set) {
        // The window warns the player: without a password he could not come back.
        make<GUILogoutWindow>();
    } else {
        Navigation::current().logout();
    }
}

void GUIGameControl::onForum()
{
    if (DataStorage::dataAccount()->v_pwd_set)
        return openForum();
    GUIWindowRegistration::secureAccount()->addEventListener(ElementEvent::COMPLETE_EVENT,
                                                             {this, &GUIGameControl::openForum});
}

void GUIGameControl::openForum() { openAddress(UtilsAccount::forumAddress()); }
