#pragma once

#include "core/ui/controls/style/StyleGUIInputField.h"
#include "core/ui/window/GUIWindow.h"

#include <functional>

class NativeTextField;

class StyleGUITextInputMobile : public Object {
public:
    // The return key and the kind of the phone's keyboard, in the words of NativeTextField: "done", "email".
    QString sReturnKeyLabel = u"default"_s;
    QString sSoftKeyboardType = u"default"_s;
};

class StyleGUIWindowMobileInput : public Object {
public:
    // The style of the field in the window. Only its colours and its styleGUITextInput count.
    Ref<StyleGUIInputField> styleGUIInputField = make<StyleGUIInputField>();
    Ref<StyleGUITextInputMobile> styleGUITextInputMobile = make<StyleGUITextInputMobile>();
    // Whether a text has room in the input, where it is shown after the typing. A text without room can't be typed.
    std::function<bool(const QString& sText)> hasRoomFor;
};

// The window in which the player types, with the phone's own text field. It tells by a MobileTextEvent that the player
// is done, and stays until its owner ends it.
class GUIWindowMobileInput : public GUIWindow {
public:
    using GUIWindow::GUIWindow;

    void setText(const QString& sText);
    QString sText() const;
    void setAlignment(const QString& sAlign);
    // Ends the typing as a tap elsewhere does: the text typed so far counts.
    void endTyping();
    // Brings up the keyboard, with the text between two indices selected. Without indices the caret goes to the end.
    void setFocus(int nBeginIndex = -1, int nEndIndex = -1);

    const Ref<StyleGUIWindowMobileInput>& styleGUIWindowMobileInput() const { return _styleGUIWindowMobileInput; }

protected:
    void init() override;
    void build() override;
    void doMove() override;
    void onDestroy() override;

private:
    void makeField();
    // Puts the phone's text field over the panel. It lies above the stage and does not move with the window by itself.
    void placeField();
    void onEnd(const Event& event);
    void onRefuse();
    // Whether letters were refused so recently that the player can't have read about it yet.
    bool bHasJustRefused() const;

    Ref<StyleGUIWindowMobileInput> _styleGUIWindowMobileInput = make<StyleGUIWindowMobileInput>();
    Ref<KQSprite> _spBG;
    Ref<NativeTextField> _txtField;
    // When letters other than a blank were refused last, by the clock that nobody can set; none once the player has
    // read of it.
    std::optional<double> _nRefused;
};
