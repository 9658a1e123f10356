#include "frame/header/settings/account/GUISettingsAccountPrivacy.h"

#include "game/records/DataClub.h"
#include "game/stores/DataStorage.h"

void GUISettingsAccountPrivacy::init()
{
    GUISettingsSwitches::init();
    _nContainerHeight = 95;
}

QList<GUISettingsSwitches::Switch> GUISettingsAccountPrivacy::switches() const
{
    return {{.sLabel = u"label_privacy_mail", .read = [] { return DataStorage::dataAccount()->pm_buddy_only; }},
            {.sLabel = u"label_privacy_challenge",
             .read = [] { return DataStorage::dataAccount()->challenge_buddy_only; }}};
}
