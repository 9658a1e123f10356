#include "frame/header/settings/GUISettingsInfoContainer.h"

#include "core/ui/text/MakeText.h"

void GUISettingsInfoContainer::build()
{
    GUIContent::build();
    _txtInfo = makeText(getContainer(), {.w = _width}, greyText().wrapped());
}

void GUISettingsInfoContainer::changeInfoContainer(const QString& sLocaId)
{
    if (_txtInfo)
        _txtInfo->setLocaText(sLocaId);
}
