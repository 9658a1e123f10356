#pragma once

#include "core/ui/text/GUIText.h"

class DataVect;
class GUIUserInputField;

// Tells what was wrong with a form: by a red text, and by marks on the fields that it is about. The form calls
// clearError() when the player changes a field.
class FormError : public GUIText {
public:
    using GUIText::GUIText;

    void showError(const QString& sLocaId, const std::vector<Ref<GUIUserInputField>>& aFields);
    void clearError();

    // Returns the language key of the reason why a call has failed; that of a general text if the gateway gives none.
    static QString keyOfReason(const Ref<DataVect>& records);

protected:
    void init() override;

private:
    // The fields that are marked.
    std::vector<Ref<GUIUserInputField>> _aFields;
};
