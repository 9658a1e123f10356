#pragma once

#include "core/ui/text/GUIText.h"

class DataVect;
class GUIUserInputField;

// Tells what was wrong with a form: by a red text, in the middle of the element's height, and by marks on the fields
// that it is about. The form clears it when the player changes a field.
class FormError : public GUIText {
public:
    using GUIText::GUIText;

    void showError(const QString& sLocaId, const std::vector<Ref<GUIUserInputField>>& aFields);
    void clearError();

    // Returns the language key of what the gateway says about a call that failed, or of a general text if it says
    // nothing.
    static QString reasonOf(const Ref<DataVect>& records);

protected:
    void init() override;

private:
    std::vector<Ref<GUIUserInputField>> _aFields;
};
