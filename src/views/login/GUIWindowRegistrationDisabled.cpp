/*
 * Shows a window of fixed size and place, with the picture of a cone on the left and a translated
 * text beside it. It only informs: it calls no server and has no OK button.
 */
#include "views/login/GUIWindowRegistrationDisabled.h"

#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "look/panels/GUI_KQ_Content.h"

void GUIWindowRegistrationDisabled::constructed()
{
    GUI_KQ_Window::constructed();
    styleGUIWindow()->bDrawOkButton = false;
    setSize(473, 250);
}

void GUIWindowRegistrationDisabled::build()
{
    constexpr double Left = 300, Top = 300, Margin = 16, ConeSize = 88;
    GUI_KQ_Window::build();
    move(Left, Top);
    setTitle(GLocale::getLang(u"label_registration_closed"_s));
    const auto panel = make<GUI_KQ_Content>(getContainer());
    panel->styleGUIContent()->rounding = Rounding();
    panel->move(Margin, Margin);
    panel->setSize(getContainerWidth() - 2 * Margin, getContainerHeight() - 2 * Margin);
    const double nHeight = panel->getContainerHeight();

    const auto cone = make<GUIImage>(panel->getContainer());
    cone->move(Margin, (nHeight - ConeSize) / 2);
    cone->setSize(ConeSize, ConeSize);
    cone->loadImage(u"images/maintenance_cone.swf"_s);

    // The text starts at 88 + 2 * 16 = 120, right of the cone, and keeps 16 free at the right
    // edge.
    const double x = ConeSize + 2 * Margin;
    const auto text = makeText(panel->getContainer(), {.w = panel->getContainerWidth() - x - Margin},
                               greyText().wrapped(), u"text_registration_closed"_s);
    // The text can be centred only now, as its height depends on how it wraps at the given width.
    text->move(x, (nHeight - text->textHeight()) / 2, Rounded);
}
