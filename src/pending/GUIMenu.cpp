#include "pending/GUIMenu.h"

#include "controller/GameController.h"
#include "controller/HotlinkController.h"
#include "controller/ViewScreenController.h"
#include "controls/GUI_KQ_Button.h"
#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"

void GUIMenu::build()
{
    constexpr double ButtonWidth = 140;
    const double nBeyond = Style::BG_OFFSET_X();
    Pen(this).drawRect(-nBeyond, 0, _width + 2 * nBeyond, _height + Style::BG_OFFSET_Y(), {0x2E3235, 0.9});
    _btnHome = make<GUI_KQ_Button>(this);
    _btnHome->setSize(ButtonWidth);
    _btnHome->move((_width - ButtonWidth) / 2, (_height - _btnHome->height()) / 2);
    _btnHome->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIMenu::onHome});
    leadBack(_bLeadsBack);
}

void GUIMenu::leadBack(bool bBack)
{
    _bLeadsBack = bBack;
    _btnHome->setLocaLabel(bBack ? u"label_back_caps"_s : u"label_home_caps"_s);
}

void GUIMenu::onHome()
{
    if (!_bLeadsBack)
        return GameController::getInstance()->goToHome();
    leadBack(false);
    ViewScreenController::getInstance()->reloadFromHistory();
    dispatchEvent(ElementEvent(ElementEvent::HIDE_EVENT, this));
}
