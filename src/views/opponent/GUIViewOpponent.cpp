#include "views/opponent/GUIViewOpponent.h"

#include "views/opponent/screens/GUIScreenOpponentArena.h"
#include "views/opponent/screens/GUIScreenOpponentGames.h"
#include "views/opponent/screens/GUIScreenOpponentPlayer.h"
#include "views/opponent/screens/GUIScreenOpponentProfile.h"
#include "views/opponent/screens/GUIScreenOpponentTransfers.h"
#include "views/opponent/screens/opponentSocial/GUIScreenOpponentSocial.h"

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
