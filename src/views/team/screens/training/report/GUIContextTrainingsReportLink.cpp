#include "views/team/screens/training/report/GUIContextTrainingsReportLink.h"

#include "core/events/ElementMouseEvent.h"
#include "game/records/DataPlayer.h"
#include "game/records/DataYouth.h"
#include "game/rules/Navigation.h"
#include "look/controls/GUI_KQ_Button.h"

void GUIContextTrainingsReportLink::init()
{
    GUIContextContainer::init();
    _width = 150;
    _height = 72;
    styleGUIContextContainer()->bEnableCloseButton = false;
}

void GUIContextTrainingsReportLink::build()
{
    constexpr double Margin = 8, TitleBar = 28;
    GUIContextContainer::build();
    setTitle(_player->surname);
    const auto button = make<GUI_KQ_Button>(getContainer());
    button->setSize(_width - 2 * Margin, StyleGUI_KQ_Button::BUTTON_HEIGHT_THIN);
    button->move(Margin, TitleBar + Margin);
    button->setLocaLabel(u"label_toplayer_caps"_s);
    button->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIContextTrainingsReportLink::onGo});
}

void GUIContextTrainingsReportLink::onGo()
{
    const QString sView = as<Data_youthplayer>(_player) ? u"youth"_s : u"team"_s;
    const QString sScreen = as<Data_youthplayer>(_player) ? u"youthSquad"_s : u"player"_s;
    const Ref<Data_v_player_master> player = _player;
    dispatchEvent(ElementEvent(ElementEvent::COMPLETE_EVENT, this));
    close(false);
    Navigation::current().goToUser(UtilsViewScreen::getScreenClass(sView, sScreen), player);
}
