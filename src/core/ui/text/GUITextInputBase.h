#pragma once

#include "core/ui/elements/GUINestedElement.h"
#include "core/ui/text/StyleGUITextInput.h"

class GUIText;

// A text that the player can change. It has no frame; GUIInputField has one. Make it by GUITextInput::createInstance().
// The player types in a window. ElementEvent::CHANGE_EVENT tells that the text was taken over from there, and
// COMPLETE_EVENT after it that he has closed the window.
class GUITextInputBase : public GUINestedElement {
public:
    // Tells that the player begins to type here.
    static constexpr Literal FOCUS_IN = u"focusIn";

    using GUINestedElement::GUINestedElement;

    // Sets the text without an event. If it has more lines than the style allows, it is cut. With a nColor of -1 its
    // colour stays.
    void setText(const QString& sText, int nColor = -1);
    const QString& sText() const { return _sText; }
    // Sets a text that is selected as a whole as long as the player has not changed it.
    void suggest(const QString& sText);

    void setColor(Rgb nColor);
    virtual void setAlignment(const QString& sAlign);
    // Shows a password as stars, or so that it can be read.
    void resetPasswordDisplay(bool bAsStars);

    // Lets the player type, with the text between two indices selected. Without indices the input chooses what is
    // selected.
    virtual void setFocus(int nBeginIndex = -1, int nEndIndex = -1) = 0;

    // Sets whether a tap begins the typing.
    void enable() { _bEnabled = true; }
    void disable() { _bEnabled = false; }
    bool bEnabled() const { return _bEnabled; }

    const Ref<StyleGUITextInput>& styleGUITextInput() const { return _styleGUITextInput; }
    void styleGUITextInput(const Ref<StyleGUITextInput>& style) { _styleGUITextInput = style; }

protected:
    void build() override;

    bool bIsSuggestion() const { return _sText == _sSuggestion; }

private:
    Ref<StyleGUITextInput> _styleGUITextInput = make<StyleGUITextInput>();
    Ref<GUIText> _txtVisible;
    QString _sText;
    QString _sSuggestion;
    bool _bEnabled = true;
};
