#include "views/games/screens/masters/GUIScreenMasters.h"

#include "views/games/screens/masters/GUIMastersLeagueCont.h"
#include "views/games/screens/masters/GUIMastersScheduleCont.h"
#include "views/games/screens/masters/GUIScreenMastersCtr.h"

Ref<GUICupsBasicCont> GUIScreenMasters::createLeagueCont(Sprite* spParent)
{
    return make<GUIMastersLeagueCont>(spParent);
}

Ref<GUICupsBasicCont> GUIScreenMasters::createScheduleCont(Sprite* spParent)
{
    return make<GUIMastersScheduleCont>(spParent);
}

Ref<GUIScreenCupsBasicCtr> GUIScreenMasters::createController()
{
    contLeague()->setLocaTitle(u"label_masters_caps"_s);
    return make<GUIScreenMastersCtr>(this);
}
