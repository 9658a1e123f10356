#include "views/login/FormError.h"

#include "core/datas/DataFrame.h"
#include "core/datas/DataVect.h"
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

QString FormError::keyOfReason(const Ref<DataVect>& records)
{
    if (records->getElement<Data_exception_clientmismatch>())
        return u"text_update_required_caps"_s;
    const auto* reason = records->getElement<Data_exception_showclient>();
    return reason && !reason->code.isEmpty() ? reason->code : u"text_error_general"_s;
}
