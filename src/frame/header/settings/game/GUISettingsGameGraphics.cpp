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
    return {{.sLabel = u"label_transparency", .read = &Settings::GRAPHICS_FX, .write = &Settings::GRAPHICS_FX},
            {.sLabel = u"label_animation", .read = &Settings::ANIMATIONS_ON, .write = &Settings::ANIMATIONS_ON},
            {.sLabel = u"label_anim_bonus",
             .read = &Settings::LOGIN_ANIMATIONS_ON,
             .write = &Settings::LOGIN_ANIMATIONS_ON},
            {.sLabel = u"label_antialias", .read = &Settings::ANTI_ALIAS_ON, .write = &Settings::ANTI_ALIAS_ON}};
}

void GUISettingsGameGraphics::setStageQuality()
{
    Stage::getInstance()->quality(Settings::ANTI_ALIAS_ON() ? Quality::Best : Quality::Medium);
}
