#include "core/ui/popup/GUIPopUpDecision.h"

#include "core/ui/controls/GUIButton.h"

namespace {

void paintRed(GUIButton* button)
{
    button->bRedColored(true);
    button->redraw();
}

} // namespace

void GUIPopUpDecision::build()
{
    GUIPopUpMessage::build();
    const StyleGUIPopUp& style = *styleGUIPopUp();
    btnNo()->setLabel(style.negativeLabel());
    // A message hides this button: it has btnNo() only.
    btnYes()->show();
    if (style.bNoButtonRed)
        paintRed(btnNo());
    if (style.bYesButtonRed)
        paintRed(btnYes());
}

void GUIPopUpDecision::repositionButtonElements()
{
    constexpr double Gap = 10, Higher = 4;
    // The window has put btnNo() into its usual place again just before.
    const double y = btnNo()->y() - Higher;
    btnYes()->move((getContainerWidth() - Gap) / 2 - btnYes()->width(), y);
    btnNo()->move((getContainerWidth() + Gap) / 2, y);
}
