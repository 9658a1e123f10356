#pragma once

#include "core/ui/controls/comboBox/GUIComboBoxElement.h"

class GUIImage;
class GUIText;

// An option that is a text.
class GUIComboBoxTextElement : public GUIComboBoxElement {
public:
    using GUIComboBoxElement::GUIComboBoxElement;

    void setDisplayingData(const Value& oDisplayingData) override;

protected:
    void build() override;
    virtual void showDisplayingData();
    // Shows a text, in smaller letters where it is too long.
    void showText(const QString& sText);

    Ref<GUIText> _txtLabel;
};

// A country: its name as "sText", after the flag of the code "sFlag". Without "bAvailable" it is shown faintly.
class GUIComboBoxTextFlagElement : public GUIComboBoxTextElement {
public:
    using GUIComboBoxTextElement::GUIComboBoxTextElement;

protected:
    void build() override;
    void showDisplayingData() override;

private:
    Ref<GUIImage> _imgFlag;
};
