#include "frame/header/settings/game/GUISettingsGameAudio.h"

#include "core/storage/Settings.h"

void GUISettingsGameAudio::init()
{
    GUISettingsSwitches::init();
    _nContainerHeight = 100;
}

QList<GUISettingsSwitches::Switch> GUISettingsGameAudio::switches() const
{
    return {{u"label_sounds_general", &Settings::SOUND_GENERAL_ON, &Settings::SOUND_GENERAL_ON},
            {u"label_sounds_ticker", &Settings::SOUND_TICKER_ON, &Settings::SOUND_TICKER_ON}};
}
