/*
 * Translates between the classes of views and screens and the short names that menus, links and
 * server switches use. The names are worked out from the class names on each lookup, so the
 * searches in allViews find nothing until setViews() has filled it. Two questions are kept apart:
 * allViews tells which classes exist, while the player's menu and the record of disabled views
 * tell what is offered to him.
 */
#include "game/rules/UtilsViewScreen.h"

#include "core/util/HTML.h"
#include "game/records/DataConfig.h"
#include "game/stores/DataStorage.h"
#include "runtime/base/PerRun.h"

namespace {

PerRun<QList<UtilsViewScreen::Entry>> allViews;

// Cuts out the first occurrence of the prefix, wherever it stands, and lowers only the first
// letter that remains. A name without the prefix loses nothing, but its first letter is lowered
// too.
QString identifier(const ClassId& type, const QString& prefix)
{
    QString name = type.name();
    if (const qsizetype place = name.indexOf(prefix); place >= 0)
        name.remove(place, prefix.size());
    return name.left(1).toLower() + name.mid(1);
}

// The result points into allViews, so it must not be kept beyond the next setViews(). If two views
// give the same name, the first one wins.
const UtilsViewScreen::Entry* findView(const QString& name)
{
    for (const UtilsViewScreen::Entry& entry : *allViews)
        if (UtilsViewScreen::getViewIdentifier(entry.view) == name)
            return &entry;
    return nullptr;
}

} // namespace

void UtilsViewScreen::setViews(const QList<Entry>& views) { allViews = views; }
const QList<UtilsViewScreen::Entry>& UtilsViewScreen::getViews() { return allViews; }

QString UtilsViewScreen::getViewIdentifier(const ClassId& classView) { return identifier(classView, u"GUIView"_s); }
QString UtilsViewScreen::getScreenIdentifier(const ClassId& classScreen)
{
    return identifier(classScreen, u"GUIScreen"_s);
}

QString UtilsViewScreen::getContext(const ClassId& classScreen)
{
    // A screen that several views list gets the context of the first one in allViews, whatever the
    // menu says. A screen that no view lists gives a null string.
    for (const Entry& entry : *allViews)
        if (std::ranges::any_of(entry.screens, [&](const ScreenClass& screen) { return classScreen == screen; }))
            return getViewIdentifier(entry.view) + u'_' + getScreenIdentifier(classScreen);
    return {};
}

ViewClass UtilsViewScreen::getViewClass(const QString& sView)
{
    const Entry* entry = findView(sView);
    return entry ? entry->view : ViewClass();
}

ScreenClass UtilsViewScreen::getScreenClass(const QString& sView, const QString& sScreenName)
{
    if (const Entry* entry = findView(sView))
        for (const ScreenClass& screen : entry->screens)
            if (getScreenIdentifier(screen) == sScreenName)
                return screen;
    return {};
}

ScreenArguments UtilsViewScreen::argumentsOf(const Value& oScreenData)
{
    return oScreenData.isNone() ? ScreenArguments() : ScreenArguments{oScreenData};
}

ViewClass UtilsViewScreen::getViewByScreenClass(const ClassId& classScreen, const Value& oMenuStructure)
{
    const QString name = getScreenIdentifier(classScreen);
    // Here the order of the menu decides, not that of allViews. The search ends at the first entry
    // that names the screen, so the result is unset if allViews lacks that entry's view.
    for (const Value& entry : oMenuStructure.values())
        for (const Value& screen : entry[u"screens"_s].values())
            if (screen.toText() == name)
                return getViewClass(entry[u"view"_s].toText());
    return {};
}

std::optional<UtilsViewScreen::MenuClasses> UtilsViewScreen::getMenuClasses(const QString& sView,
                                                                            const QString& sScreen)
{
    if (!isView(sView))
        return {};
    // Either class may still be unset, since isView() has asked only the menu and not allViews.
    return MenuClasses{getViewClass(sView), getScreenClass(sView, sScreen)};
}

bool UtilsViewScreen::isView(const QString& sContext)
{
    // The game configuration must have arrived before this is called. isDisabled(), in contrast,
    // has an answer for a record that is still absent: nothing is switched off.
    const QList<Value> menu = DataStorage::dataConfigGame()->user_menu_structure.values();
    return std::ranges::any_of(menu, [&](const Value& entry) { return entry[u"view"_s].toText() == sContext; });
}

int UtilsViewScreen::isDisabled(const QString& sContext, const QString& sAction)
{
    const Data_v_disabled_views* disabled = DataStorage::dataDisabledViews();
    if (!disabled)
        return -1;
    const auto& entries = disabled->vectDisabled;
    for (qsizetype i = 0; i < entries.size(); ++i)
        if (entries[i]->sContext == sContext && entries[i]->sAction == sAction)
            return int(i);
    return -1;
}

QString UtilsViewScreen::whyDisabled(const QString& sContext)
{
    const int nEntry = isDisabled(sContext, Data_v_disabled_views::ACTION_DISABLE_FUNCTIONALITY);
    if (nEntry < 0)
        return {};
    const QString& sMessage = DataStorage::dataDisabledViews()->vectDisabled[nEntry]->sMessage;
    // A null message is exchanged for a string that is not null, because null would tell the
    // caller that the function is on.
    return sMessage.isNull() ? u""_s : gameText(sMessage);
}
