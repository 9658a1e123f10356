/*
 * Opens a screen from outside the menu, after finding the view that it belongs to.
 */
#include "pending/GUIUserMenu.h"

#include "controller/ViewScreenController.h"
#include "datas/DataConfig.h"
#include "storage/DataStorage.h"

void GUIUserMenu::openByHotlink(const ScreenClass& screen, const Value& oScreenData)
{
    const ViewClass view =
        UtilsViewScreen::getViewByScreenClass(screen, DataStorage::dataConfigGame()->user_menu_structure);
    // A screen that the menu structure lacks changes nothing, not even the way back.
    if (!view)
        return;
    // The data travels as a list of one; without data the Value stays empty.
    ViewScreenController::getInstance()->changeTo(view, screen, true, false,
                                                  oScreenData.isNone() ? Value() : Value::list({oScreenData}));
    leadBack(true);
}
