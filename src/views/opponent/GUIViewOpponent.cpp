#include "views/opponent/GUIViewOpponent.h"

#include "pending/GUIScreenOpponentArena.h"
#include "pending/GUIScreenOpponentPlayer.h"
#include "pending/GUIScreenOpponentSocial.h"
#include "pending/GUIScreenOpponentTransfers.h"
#include "views/opponent/screens/GUIScreenOpponentGames.h"
#include "views/opponent/screens/GUIScreenOpponentProfile.h"

UtilsViewScreen::Entry GUIViewOpponent::entry()
{
    return {classOf<GUIViewOpponent>(),
            {
                classOf<GUIScreenOpponentProfile>(),
                classOf<GUIScreenOpponentArena>(),
                classOf<GUIScreenOpponentPlayer>(),
                classOf<GUIScreenOpponentGames>(),
                classOf<GUIScreenOpponentSocial>(),
                classOf<GUIScreenOpponentTransfers>(),
            }};
}
