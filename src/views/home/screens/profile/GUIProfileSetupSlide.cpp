#include "views/home/screens/profile/GUIProfileSetupSlide.h"

#include "core/ui/text/MakeText.h"
#include "look/controls/GUITile.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/controls/MakeButton.h"

#include <numbers>

Ref<GUIElement> GUIProfileSetupSlide::buildFrame(const QString& sLocaDescription)
{
    constexpr double Below = 12, Beside = 32, MoreRounding = 2;
    const auto frame = make<GUITile>(this);
    StyleGUITile& style = *frame->styleGUITile();
    style.rounding.setAll(Style::ROUNDING() + MoreRounding);
    style.lineStyleDescrSelectable.nThickness = 0;
    style.colorGradDescrSelectable = {{0xFAFAFA, 0xDDDDDD}, {1, 1}, {0, 255}, std::numbers::pi / 2};
    frame->setSize(_height, _height);
    // The frame only has the look of a tile that can be selected. It takes no taps.
    frame->setState(GUITile::SELECTABLE);
    frame->disable();

    const double nRoom = _width - _height;
    const auto button = makeButton(
        this,
        {_height + (nRoom - Style::BUTTON_WIDTH()) / 2, _height - StyleGUI_KQ_Button::BUTTON_HEIGHT_THIN - Below,
         Style::BUTTON_WIDTH(), StyleGUI_KQ_Button::BUTTON_HEIGHT_THIN},
        u"label_change_caps"_s, {this, &GUIProfileSetupSlide::onCustomize});

    const auto description = makeText(this, {.w = nRoom - 2 * Beside}, greyText().wrapped().center(), sLocaDescription);
    description->move(_height + Beside, (button->y() - description->textHeight()) / 2, Rounded);
    return frame;
}
