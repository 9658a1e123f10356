#pragma once

#include "core/ui/controls/style/StyleGUIInputField.h"
#include "core/ui/elements/GUINestedElement.h"

class GUIInputField;
class GUIText;

class StyleGUIFormField : public Object {
public:
    // The label's side: "left", "right", "top" or "bottom"; "topleft", "topright", "bottomleft" and "bottomright" don't
    // ask for the text direction.
    QString sLabelPlacement = GUI_Enum_Alignment::LEFT;
    // The additional distance of a label that is above or below.
    double nLabelOffsetY = 0;
    // The share that the input takes of the width beside its label, and of the height above or below it.
    double nRatioWidth = 0.5;
    double nRatioHeight = 0.7;
    Ref<StyleGUIInputField> styleGUIInputField = make<StyleGUIInputField>();
    Ref<StyleGUIText> styleGUITextLabel = make<StyleGUIText>();
};

// An input field with a label. It tells by ElementEvent::CHANGE_EVENT that the player has typed something, and by
// COMPLETE_EVENT that the field was disabled. The field's txtInput() tells when the player is done.
class GUIFormField : public GUINestedElement {
public:
    using GUINestedElement::GUINestedElement;

    void setLabel(const QString& sLabel);
    void setText(const QString& sText);
    const QString& sText() const;
    void setHint(const QString& sText);
    // Sets the title of the window in which the player types.
    void setTitle(const QString& sTitle);
    void resetPasswordDisplay(bool bAsStars);
    void setFocus();

    void enable();
    void disable();
    bool bEnabled() const;
    void highlight(bool bShow, Rgb nColor = 0);

    // Returns where the input is, for owners that put something beside it.
    double getInputX() const;
    // Returns the y of the input, less the height of the label if there is one.
    double getInputY() const;
    double getInputWidth() const;
    double getInputHeight() const;

    const Ref<GUIInputField>& input() const { return _input; }

    const Ref<StyleGUIFormField>& styleGUIFormField() const { return _styleGUIFormField; }
    void styleGUIFormField(const Ref<StyleGUIFormField>& style) { _styleGUIFormField = style; }

protected:
    void init() override;
    void build() override;

private:
    void place();
    void onChange();
    void onDisabled();

    Ref<StyleGUIFormField> _styleGUIFormField = make<StyleGUIFormField>();
    Ref<GUIInputField> _input;
    Ref<GUIText> _txtLabel;
};
