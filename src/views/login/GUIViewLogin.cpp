/*
 * Pairs the class of the login view with its three screens, for login, registration and
 * maintenance, in one entry.
 */
#include "views/login/GUIViewLogin.h"

#include "views/login/GUIScreenLogin.h"
#include "views/login/GUIScreenMaintenance.h"
#include "views/login/GUIScreenRegistration.h"

UtilsViewScreen::Entry GUIViewLogin::entry()
{
    return {classOf<GUIViewLogin>(),
            {
                classOf<GUIScreenLogin>(),
                classOf<GUIScreenRegistration>(),
                classOf<GUIScreenMaintenance>(),
            }};
}
