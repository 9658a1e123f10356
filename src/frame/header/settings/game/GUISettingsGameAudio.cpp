#include "frame/header/settings/game/GUISettingsGameAudio.h"

#include "core/storage/Settings.h"

void GUISettingsGameAudio::init()
{
    GUISettingsSwitches::init();
    _nContainerHeight = 100;
}

QList<GUISettingsSwitches::Switch> GUISettingsGameAudio::switches() const
{
    return {
        {.sLabel = u"label_sounds_general", .read = &Settings::SOUND_GENERAL_ON, .write = &Settings::SOUND_GENERAL_ON},
        {.sLabel = u"label_sounds_ticker", .read = &Settings::SOUND_TICKER_ON, .write = &Settings::SOUND_TICKER_ON}};
}
