#pragma once

#include "core/ui/elements/GUINestedElement.h"
#include "core/ui/text/StyleGUITextInput.h"

class GUIText;

// A text that the player can change. It draws no frame; see GUIInputField for one. Owners get theirs from
// GUITextInput::createInstance(). ElementEvent::CHANGE_EVENT tells them that what was typed is taken over, and
// COMPLETE_EVENT after it that the player has closed the window in which he types.
class GUITextInputBase : public GUINestedElement {
public:
    using GUINestedElement::GUINestedElement;

    // Sets the text without an event. Several lines are cut to the style's limit. With a colour of -1 the text keeps
    // the one that it has.
    void setText(const QString& sText, int nColor = -1);
    const QString& sText() const { return _sText; }

    void setColor(Rgb nColor);
    virtual void setAlignment(const QString& sAlign);
    // Shows the text as stars, as that of a password, or so that it can be read.
    void resetPasswordDisplay(bool bAsStars);

    // Lets the player type, with the text between two indices selected. Without them the input decides.
    virtual void setFocus(int nBeginIndex = -1, int nEndIndex = -1) = 0;

    // Sets whether a tap begins the typing.
    void enable() { _bEnabled = true; }
    void disable() { _bEnabled = false; }
    bool bEnabled() const { return _bEnabled; }

    const Ref<StyleGUITextInput>& styleGUITextInput() const { return _styleGUITextInput; }
    void styleGUITextInput(const Ref<StyleGUITextInput>& style) { _styleGUITextInput = style; }

protected:
    void build() override;

private:
    Ref<StyleGUITextInput> _styleGUITextInput = make<StyleGUITextInput>();
    Ref<GUIText> _txtVisible;
    QString _sText;
    bool _bEnabled = true;
};
