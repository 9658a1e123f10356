#include "frame/header/settings/GUISettingsWindow.h"

#include "core/events/ElementEvent.h"
#include "core/util/GLocale.h"
#include "frame/header/settings/GUISettingsInfoContainer.h"
#include "frame/header/settings/account/GUISettingsAccountEmail.h"
#include "frame/header/settings/account/GUISettingsAccountIgnoreList.h"
#include "frame/header/settings/account/GUISettingsAccountManagerName.h"
#include "frame/header/settings/account/GUISettingsAccountOthers.h"
#include "frame/header/settings/account/GUISettingsAccountPassword.h"
#include "frame/header/settings/account/GUISettingsAccountPrivacy.h"
#include "frame/header/settings/export/GUISettingsExportMerchandising.h"
#include "frame/header/settings/export/GUISettingsExportSquad.h"
#include "frame/header/settings/game/GUISettingsGameAudio.h"
#include "frame/header/settings/game/GUISettingsGameLanguage.h"
#include "frame/header/settings/game/GUISettingsGameOthers.h"
#include "frame/header/settings/game/GUISettingsGamePushNotifications.h"
#include "game/records/DataConfig.h"
#include "game/rules/UtilsViewScreen.h"
#include "look/controls/GUIContextMenuContainer.h"
#include "look/panels/GUI_KQ_TabSheet.h"

namespace {

constexpr double Width = 560, Height = 460;
constexpr double TabHeight = 35, Margin = 24, InfoTop = TabHeight + 10, InfoGap = 6;
constexpr double MenuWidth = 146, MenuHeight = 294;

struct Entry {
    Literal sLabel;
    GUIContextMenuContainer::ClassContext page;
    // Says why nobody can choose the entry, which then stands in the menu for completeness.
    Literal sWhyNot = u"";
};

struct Tab {
    Literal sLabel;
    Literal sInfo;
    QList<Entry> entries;
};

const QList<Tab>& tabs()
{
    static const QList<Tab> tabs{
        {u"label_game_caps",
         u"text_gamesettings",
         {{u"label_sfx", classOf<GUISettingsGameAudio>()},
          {u"label_language", classOf<GUISettingsGameLanguage>()},
          {u"label_notifications", classOf<GUISettingsGamePushNotifications>()},
          {u"label_misc", classOf<GUISettingsGameOthers>()}}},
        {u"label_account_caps",
         u"text_accountsettings",
         {{u"label_password", classOf<GUISettingsAccountPassword>()},
          {u"label_email", classOf<GUISettingsAccountEmail>()},
          {u"label_managername", classOf<GUISettingsAccountManagerName>(), u"text_name_stays"},
          {u"label_ignorelist", classOf<GUISettingsAccountIgnoreList>()},
          {u"label_privacy", classOf<GUISettingsAccountPrivacy>()},
          {u"label_misc", classOf<GUISettingsAccountOthers>()}}},
        {u"label_export_caps",
         u"text_exportsettings",
         {{u"label_squad", classOf<GUISettingsExportSquad>()},
          {u"label_merchandising", classOf<GUISettingsExportMerchandising>(), u"text_not_implemented"}}},
    };
    return tabs;
}

} // namespace

void GUISettingsWindow::constructed()
{
    GUI_KQ_Window::constructed();
    styleGUIWindow()->bIsModal = true;
    styleGUIWindow()->bDrawOkButton = false;
    setSize(Width, Height);
    setLocaTitle(u"label_settings_caps"_s);
}

void GUISettingsWindow::build()
{
    GUI_KQ_Window::build();
    _menus.resize(tabs().size());
    _tabs = make<GUI_KQ_TabSheet>(getContainer());
    _tabs->styleGUITabSheetBehavior()->numTabs = int(tabs().size());
    _tabs->styleGUITabSheetBehavior()->nHeightTabSheetButtonSection = int(TabHeight);
    _tabs->setSize(getContainerWidth(), getContainerHeight());
    for (const Tab& tab : tabs())
        _tabs->addTab(GLocale::getLang(tab.sLabel));
    _tabs->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUISettingsWindow::onTab});

    _info = make<GUISettingsInfoContainer>(getContainer());
    _info->move(Margin, InfoTop);
    _info->setSize(getContainerWidth() - 2 * Margin, GUISettingsInfoContainer::TEXT_HEIGHT);

    for (const auto& [nTab, sContext] :
         {std::pair(TAB_ACCOUNT, u"settings_account"_s), {TAB_EXPORT, u"settings_export"_s}})
        if (const QString sReason = UtilsViewScreen::whyDisabled(sContext); !sReason.isNull())
            _tabs->disableTabButton(nTab, sReason);
    setActiveTab(TAB_GAME);
}

void GUISettingsWindow::setActiveTab(int nTab, int nEntry)
{
    // News may lead to a tab that the server has switched off.
    if (!_tabs->getTabButton(nTab)->bEnabled())
        return setActiveTab(TAB_GAME);
    _info->changeInfoContainer(tabs()[nTab].sInfo);
    for (const Ref<GUIContextMenuContainer>& menu : _menus) {
        if (!menu)
            continue;
        menu->closeMenuContainer();
        menu->hide();
    }
    Ref<GUIContextMenuContainer>& menu = _menus[nTab];
    if (!menu)
        menu = makeMenu(nTab);
    _nActiveTab = nTab;
    menu->show();
    menu->select(nEntry);
    if (_tabs->nCurrentTabIndex() != nTab)
        _tabs->select(nTab, GUITabSheet::AtOnce);
}

Ref<GUIContextMenuContainer> GUISettingsWindow::makeMenu(int nTab) const
{
    const auto menu = make<GUIContextMenuContainer>(getContainer());
    menu->styleGUIContextMenuContainer()->nMenuWidth = MenuWidth;
    menu->move(Margin, InfoTop + GUISettingsInfoContainer::TEXT_HEIGHT + InfoGap);
    menu->setSize(getContainerWidth() - 2 * Margin, MenuHeight);
    for (const Entry& entry : tabs()[nTab].entries)
        menu->addMenuItem(entry.sLabel, entry.page,
                          entry.sWhyNot.text().isEmpty() ? QString() : GLocale::getLang(entry.sWhyNot));
    return menu;
}

int GUISettingsWindow::getActiveContextMenu() const { return _menus[_nActiveTab]->nActiveItemID(); }

// Opens the tab that was tapped. The tab sheet tells of it a moment later, when another one may be active already.
void GUISettingsWindow::onTab()
{
    if (const int nTab = _tabs->nCurrentTabIndex(); nTab >= 0 && nTab != _nActiveTab)
        setActiveTab(nTab);
}
