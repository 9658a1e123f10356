#include "look/panels/GUI_KQ_Window.h"

#include "core/ui/controls/GUIButton.h"

double GUI_KQ_Window::getContainerHeight() const
{
    return btnOk() ? btnOk()->y() - Style::MARGIN_STD() : GUIWindow::getContainerHeight();
}
