#include "frame/header/GUILogoutWindow.h"

#include "core/ui/text/MakeText.h"
#include "elements/registration/GUIWindowRegistration.h"
#include "game/rules/Navigation.h"
#include "look/controls/MakeButton.h"

void GUILogoutWindow::constructed()
{
    GUI_KQ_Window::constructed();
    setSize(318, 224);
}

void GUILogoutWindow::init()
{
    GUI_KQ_Window::init();
    styleGUIWindow()->bIsModal = true;
    styleGUIWindow()->bDrawOkButton = false;
}

void GUILogoutWindow::build()
{
    constexpr double Margin = 16, Gap = 8, ButtonHeight = 36;
    GUI_KQ_Window::build();
    setLocaTitle(u"label_no_password_caps"_s);
    const double nWidth = getContainerWidth() - 2 * Margin;
    const double yButtons = getContainerHeight() - ButtonHeight - Margin;

    makeText(getContainer(), {Margin, Margin, nWidth, yButtons - 2 * Margin},
             greyText().wrapped().lineSpacing(5).center(), u"text_no_password_caps"_s);

    const double nHalf = (nWidth - Gap) / 2;
    makeButton(getContainer(), {Margin, yButtons, nHalf, ButtonHeight}, u"label_setpass_caps"_s,
               {this, &GUILogoutWindow::onSetPassword});
    makeButton(getContainer(), {Margin + nHalf + Gap, yButtons, nHalf, ButtonHeight}, u"label_logout_caps"_s,
               {this, &GUILogoutWindow::onLogout})
        ->bRedColored(true);
}

void GUILogoutWindow::onSetPassword()
{
    close();
    GUIWindowRegistration::secureAccount();
}

void GUILogoutWindow::onLogout()
{
    close();
    Navigation::current().logout();
}
