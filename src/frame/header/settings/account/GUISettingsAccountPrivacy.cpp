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
    return {{u"label_privacy_mail", [] { return DataStorage::dataAccount()->pm_buddy_only; }},
            {u"label_privacy_challenge", [] { return DataStorage::dataAccount()->challenge_buddy_only; }}};
}
