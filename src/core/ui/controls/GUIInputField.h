#pragma once

#include "core/ui/controls/style/StyleGUIInputField.h"
#include "core/ui/text/GUITextInputBase.h"

class Shape;

// A text input in a frame, with a faint hint while it is empty. It tells by ElementEvent::CHANGE_EVENT that the player
// has typed something.
class GUIInputField : public GUINestedElement {
public:
    // The event that tells that the field was disabled.
    static constexpr Literal DISABLED = u"focusOut";

    using GUINestedElement::GUINestedElement;

    // Sets the text without an event. With a colour of -1 it keeps the colour that it has.
    void setText(const QString& sText, int nColor = -1);
    const QString& sText() const { return _txtInput->sText(); }
    void setTextColor(Rgb nColor) { _txtInput->setColor(nColor); }
    void setHintText(const QString& sHintText);
    void resetPasswordDisplay(bool bAsStars) { _txtInput->resetPasswordDisplay(bAsStars); }
    void setFocus() { _txtInput->setFocus(); }

    void enable();
    void disable();
    bool bEnabled() const { return _bEnabled; }

    // Shows or hides a glow around the field, by which forms show what is wrong.
    void highlight(bool bShow, Rgb nColor = 0);

    const Ref<GUITextInputBase>& txtInput() const { return _txtInput; }

    // Returns the style, which the field shares with the input, the hint, and forms that hand in theirs.
    const Ref<StyleGUIInputField>& styleGUIInputField() const { return _styleGUIInputField; }
    void styleGUIInputField(const Ref<StyleGUIInputField>& style) { _styleGUIInputField = style; }

protected:
    void init() override;
    void build() override;
    void onDestroy() override;

private:
    void buildText();
    void buildClickLayer();
    void drawBackground();
    void updateHint();
    void castShadow();

    void onChange();
    void onClick();
    void onAction();
    void onRollOver();
    void onRollOut();

    Ref<StyleGUIInputField> _styleGUIInputField = make<StyleGUIInputField>();
    Ref<Shape> _shBG;
    Ref<GUIText> _txtHint;
    Ref<GUITextInputBase> _txtInput;
    Ref<Shape> _shHighlight;
    // The alignment of the enabled field, kept while it is disabled.
    QString _sAlign;
    bool _bEnabled = true;
};
