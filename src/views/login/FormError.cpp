#include "views/login/FormError.h"

#include "core/util/UtilsColor.h"
#include "elements/userInputFields/GUIUserInputField.h"

void FormError::init()
{
    GUIText::init();
    styleGUIText()->nColor = UtilsColor::COLOR_RED;
    styleGUIText()->bIsMultiline = true;
    styleGUIText()->sAlign = GUI_Enum_Alignment::CENTER;
    styleGUIText()->sVAlign = GUI_Enum_Alignment::MIDDLE;
    hide();
}

void FormError::showError(const QString& sLocaId, const std::vector<Ref<GUIUserInputField>>& aFields)
{
    clearError();
    _aFields = aFields;
    for (const Ref<GUIUserInputField>& field : _aFields)
        field->showError();
    setLocaText(sLocaId);
    show();
}

void FormError::clearError()
{
    for (const Ref<GUIUserInputField>& field : std::exchange(_aFields, {}))
        field->clearState();
    hide();
}
