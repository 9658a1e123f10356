#include "frame/header/settings/GUISettingsInfoContainer.h"

#include "core/ui/text/GUIText.h"
#include "core/util/UtilsColor.h"

void GUISettingsInfoContainer::build()
{
    GUIContent::build();
    _txtInfo = make<GUIText>(getContainer());
    _txtInfo->styleGUIText()->nColor = UtilsColor::COLOR_TEXT_DARKGREY_REGULAR;
    _txtInfo->styleGUIText()->sAlign = GUI_Enum_Alignment::LEFT;
    _txtInfo->styleGUIText()->bIsMultiline = true;
    _txtInfo->setSize(_width, TEXT_HEIGHT);
}

void GUISettingsInfoContainer::changeInfoContainer(const QString& sLocaId)
{
    if (_txtInfo)
        _txtInfo->setLocaText(sLocaId);
}
