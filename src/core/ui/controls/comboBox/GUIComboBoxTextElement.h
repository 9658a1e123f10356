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
    // Shows a text. If it is too long, it gets smaller letters.
    void showText(const QString& sText);

    Ref<GUIText> _txtLabel;
};

// An option that is a country: its name is "sText", and "sFlag" the code of its flag. Without "bAvailable" it is shown
// faintly.
class GUIComboBoxTextFlagElement : public GUIComboBoxTextElement {
public:
    using GUIComboBoxTextElement::GUIComboBoxTextElement;

protected:
    void build() override;
    void showDisplayingData() override;

private:
    Ref<GUIImage> _imgFlag;
};
