/*
 * Collects the entries in which the views name their class and their screens. A view becomes part
 * of the list only by its line here, so a new one needs its include and its entry() call.
 */
#include "views/Views.h"

#include "views/career/GUIViewCareer.h"
#include "views/club/GUIViewClub.h"
#include "views/games/GUIViewGames.h"
#include "views/home/GUIViewHome.h"
#include "views/login/GUIViewLogin.h"
#include "views/opponent/GUIViewOpponent.h"
#include "views/social/GUIViewSocial.h"
#include "views/team/GUIViewTeam.h"
#include "views/tools/GUIViewTools.h"
#include "views/torvel1on1/GUIViewTorvel1on1.h"
#include "views/youth/GUIViewYouth.h"

QList<UtilsViewScreen::Entry> allViews()
{
    return {
        GUIViewHome::entry(),     GUIViewClub::entry(),  GUIViewTeam::entry(),       GUIViewGames::entry(),
        GUIViewSocial::entry(),   GUIViewYouth::entry(), GUIViewTorvel1on1::entry(), GUIViewCareer::entry(),
        GUIViewOpponent::entry(), GUIViewLogin::entry(), GUIViewTools::entry(),
    };
}
