#pragma once

#include "core/ui/controls/style/StyleGUIInputField.h"
#include "core/ui/text/GUITextInputBase.h"

class Shape;

// A text input in a frame. While it is empty, it shows a faint hint. ElementEvent::CHANGE_EVENT tells that the player
// has typed something, and ACTION_EVENT, if the style's bUseClickLayer is set, that he has tapped on the field.
class GUIInputField : public GUINestedElement {
public:
    // The type of the event that is sent when the field is disabled.
    static constexpr Literal DISABLED = u"focusOut";

    using GUINestedElement::GUINestedElement;

    // Sets the text without an event. A colour of -1 leaves the colour as it is.
    void setText(const QString& sText, int nColor = -1);
    // Sets a text that is selected as a whole as long as the player has not changed it: what he types takes its place.
    void suggest(const QString& sText);
    const QString& sText() const { return _txtInput->sText(); }
    void setTextColor(Rgb nColor) { _txtInput->setColor(nColor); }
    void setHintText(const QString& sHintText);
    // Sets whether the text is shown as stars, as a password is.
    void resetPasswordDisplay(bool bAsStars) { _txtInput->resetPasswordDisplay(bAsStars); }
    void setFocus() { _txtInput->setFocus(); }

    void enable();
    void disable();
    bool bEnabled() const { return _bEnabled; }

    // Shows or hides a glow around the field. Forms mark a wrong input by it.
    void highlight(bool bShow, Rgb nColor = 0);

    const Ref<GUITextInputBase>& txtInput() const { return _txtInput; }

    const Ref<StyleGUIInputField>& styleGUIInputField() const { return _styleGUIInputField; }
    void styleGUIInputField(const Ref<StyleGUIInputField>& style) { _styleGUIInputField = style; }

protected:
    void init() override;
    void build() override;
    void onDestroy() override;

private:
    void buildText();
    // Lays an invisible area over the field, which takes all taps.
    void buildClickLayer();
    void drawBackground();
    void updateHint();
    void castShadow();

    void onChange();
    void onClick();
    void onClickLayer();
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
