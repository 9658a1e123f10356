#pragma once

#include "core/ui/controls/style/StyleGUIInputField.h"
#include "core/ui/elements/GUINestedElement.h"

class GUIInputField;
class GUIText;

class StyleGUIFormField : public Object {
public:
    // The side of the label: "left", "right", "top" or "bottom". A label above or below begins at the side where the
    // player's language begins its lines. "topleft", "topright", "bottomleft" and "bottomright" set that side.
    QString sLabelPlacement = GUI_Enum_Alignment::LEFT;
    // The additional distance of a label above or below the input.
    double nLabelOffsetY = 0;
    // The share of the input: of the width if the label stands beside it, of the height if it stands above or below.
    double nRatioWidth = 0.5;
    double nRatioHeight = 0.7;
    Ref<StyleGUIInputField> styleGUIInputField = make<StyleGUIInputField>();
    Ref<StyleGUIText> styleGUITextLabel = make<StyleGUIText>();
};

// An input field with a label. ElementEvent::CHANGE_EVENT tells that the player has typed something, COMPLETE_EVENT
// that the field was disabled. For the moment when he has finished typing, listen to input()->txtInput().
class GUIFormField : public GUINestedElement {
public:
    using GUINestedElement::GUINestedElement;

    void setLabel(const QString& sLabel);
    void setText(const QString& sText);
    const QString& sText() const;
    void setHint(const QString& sText);
    // Sets the title of the window in which the player types.
    void setTitle(const QString& sTitle);
    // Sets whether the text is shown as stars, as a password is.
    void resetPasswordDisplay(bool bAsStars);
    void setFocus();

    void enable();
    void disable();
    bool bEnabled() const;
    void highlight(bool bShow, Rgb nColor = 0);

    // Return where the input is, for owners that put something beside it.
    double getInputX() const;
    // Returns the y of the input, less the height of the label if that has a text.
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
