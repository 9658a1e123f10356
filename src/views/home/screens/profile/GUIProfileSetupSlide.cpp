#include "views/home/screens/profile/GUIProfileSetupSlide.h"

#include "core/events/ElementMouseEvent.h"
#include "core/ui/text/MakeText.h"
#include "look/controls/GUITile.h"
#include "look/controls/GUI_KQ_Button.h"

Ref<GUIElement> GUIProfileSetupSlide::buildFrame(const QString& sLocaDescription)
{
    constexpr double Below = 12, Beside = 32, MoreRounding = 2;
    const auto frame = make<GUITile>(this);
    StyleGUITile& style = *frame->styleGUITile();
    style.rounding.setAll(Style::ROUNDING() + MoreRounding);
    style.lineStyleDescrSelectable.nThickness = 0;
    style.colorGradDescrSelectable = {{0xFAFAFA, 0xDDDDDD}, {1, 1}, {0, 255}, M_PI_2};
    frame->setSize(_height, _height);
    frame->setState(GUITile::SELECTABLE);
    frame->disable();

    const double nRoom = _width - _height;
    const auto button = make<GUI_KQ_Button>(this);
    button->setSize(Style::BUTTON_WIDTH(), StyleGUI_KQ_Button::BUTTON_HEIGHT_THIN);
    button->setLocaLabel(u"label_change_caps"_s);
    button->move(_height + (nRoom - button->width()) / 2, _height - button->height() - Below, true);
    button->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIProfileSetupSlide::onCustomize});

    const auto description = makeText(this, {.w = nRoom - 2 * Beside}, greyText().wrapped().center(), sLocaDescription);
    description->move(_height + Beside, (button->y() - description->textHeight()) / 2, true);
    return frame;
}
