/*
 * Fills the screen with an empty panel and finds the title through the screen's own class, so that
 * subclasses need no code.
 */
#include "pending/PendingScreen.h"

#include "core/util/GLocale.h"
#include "game/loading/AssetDataManager.h"
#include "game/rules/UtilsViewScreen.h"
#include "look/panels/GUI_KQ_Container.h"
#include "runtime/base/Error.h"

void PendingScreen::build()
{
    const auto panel = make<GUI_KQ_Container>(getContainer());
    panel->setSize(_width, _height);
    const QString sContext = UtilsViewScreen::getContext(classIdOf(this));
    // The panel is in place before this lookup, so a failure costs only the title.
    guard([&] {
        panel->setTitle(GLocale::getLang(AssetDataManager::getInstance()->getData(u"menu_"_s + sContext).sLocaKey));
    });
}
