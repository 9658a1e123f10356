#pragma once

#include "core/ui/elements/GUINestedElement.h"
#include "core/ui/text/StyleGUITextInput.h"

class GUIText;

// A text that the player can change. It draws no frame; see GUIInputField for one. Owners get theirs from
// GUITextInput::createInstance(). When something was typed, it tells them by ElementEvent::CHANGE_EVENT and
// COMPLETE_EVENT.
class GUITextInputBase : public GUINestedElement {
public:
    // Sent only by inputs in which the player types directly, and not by those of the phone.
    static constexpr Literal FOCUS_IN = u"focusIn";
    static constexpr Literal FOCUS_OUT = u"focusOut";

    using GUINestedElement::GUINestedElement;

    // Sets the text without an event. Several lines are cut to the style's limit. With a colour of -1 the text keeps
    // the one that it has.
    void setText(const QString& sText, int nColor = -1);
    const QString& sText() const { return _sText; }

    void setColor(Rgb nColor);
    virtual void setAlignment(const QString& sAlign);
    // Shows a password as stars, or so that it can be read.
    void resetPasswordDisplay(bool bIsPassword);

    // Lets the player type, with a part of the text selected.
    virtual void setFocus(int nBeginIndex = -1, int nEndIndex = -1) = 0;

    // Lets a tap begin the typing.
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
