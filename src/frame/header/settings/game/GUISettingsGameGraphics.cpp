#include "frame/header/settings/game/GUISettingsGameGraphics.h"

#include "core/storage/Settings.h"
#include "runtime/display/Stage.h"

void GUISettingsGameGraphics::init()
{
    GUISettingsSwitches::init();
    _nContainerHeight = 160;
}

QList<GUISettingsSwitches::Switch> GUISettingsGameGraphics::switches() const
{
    return {{u"label_transparency", &Settings::GRAPHICS_FX, &Settings::GRAPHICS_FX},
            {u"label_animation", &Settings::ANIMATIONS_ON, &Settings::ANIMATIONS_ON},
            {u"label_anim_bonus", &Settings::LOGIN_ANIMATIONS_ON, &Settings::LOGIN_ANIMATIONS_ON},
            {u"label_antialias", &Settings::ANTI_ALIAS_ON, &Settings::ANTI_ALIAS_ON}};
}

void GUISettingsGameGraphics::onSwitched()
{
    Stage::getInstance()->quality(Settings::ANTI_ALIAS_ON() ? Quality::Best : Quality::Medium);
}
