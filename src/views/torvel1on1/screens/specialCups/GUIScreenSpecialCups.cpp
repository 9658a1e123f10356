#include "views/torvel1on1/screens/specialCups/GUIScreenSpecialCups.h"

#include "views/torvel1on1/screens/specialCups/GUISpecialCup.h"
#include "views/torvel1on1/screens/specialCups/GUISpecialCupIntro.h"

void GUIScreenSpecialCups::arrive(const Value&)
{
    if (!hasPage())
        openIntro();
}

void GUIScreenSpecialCups::openIntro() { openPage<GUISpecialCupIntro>(); }

Ref<GUITorvel1on1Adhoc> GUIScreenSpecialCups::openGame(const QString&) { return openPage<GUISpecialCup>(); }
