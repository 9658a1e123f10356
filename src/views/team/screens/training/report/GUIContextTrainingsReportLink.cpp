#include "views/team/screens/training/report/GUIContextTrainingsReportLink.h"

#include "core/events/ElementEvent.h"
#include "game/records/DataPlayer.h"
#include "game/records/DataYouth.h"
#include "game/rules/Navigation.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/controls/MakeButton.h"

void GUIContextTrainingsReportLink::init()
{
    GUIContextContainer::init();
    _width = 150;
    _height = 64;
    styleGUIContextContainer()->bEnableCloseButton = false;
}

void GUIContextTrainingsReportLink::build()
{
    constexpr double Margin = 8, TitleBar = 28, Gap = 4;
    GUIContextContainer::build();
    setTitle(_player->surname);
    makeButton(getContainer(), {Margin, TitleBar + Gap, _width - 2 * Margin, StyleGUI_KQ_Button::BUTTON_HEIGHT_THIN},
               u"label_toplayer_caps"_s, {this, &GUIContextTrainingsReportLink::onGo});
}

void GUIContextTrainingsReportLink::onGo()
{
    const QString sView = as<Data_youthplayer>(_player) ? u"youth"_s : u"team"_s;
    const QString sScreen = as<Data_youthplayer>(_player) ? u"youthSquad"_s : u"player"_s;
    dispatchEvent(ElementEvent(ElementEvent::COMPLETE_EVENT, this));
    closeAtOnce();
    Navigation::current().goToUser(UtilsViewScreen::getScreenClass(sView, sScreen), _player);
}
