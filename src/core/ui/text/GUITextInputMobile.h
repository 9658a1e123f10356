#pragma once

#include "core/ui/text/GUITextInputBase.h"

class GUIWindowMobileInput;
class MobileTextEvent;
class StyleGUITextInputMobile;

// A text input of the phone. The player types in a window that a tap opens.
class GUITextInputMobile : public GUITextInputBase {
public:
    using GUITextInputBase::GUITextInputBase;

    // Opens the window, with the text between two indices selected. Without indices the input chooses what is selected.
    void setFocus(int nBeginIndex = -1, int nEndIndex = -1) override;
    void setAlignment(const QString& sAlign) override;
    // Whether the player is typing into this input.
    bool bIsTyping() const;
    // Whether the return key of which a KeyEvent tells right now has closed the window. Otherwise the player has
    // pressed it after that.
    bool bHasReturnClosedWindow() const { return _bHasReturnClosedWindow; }
    // Ends the typing without the player's doing: closes the window, and takes over what he has typed so far. With an
    // argument it does so only for an input in this sprite.
    static void endTyping(const Sprite* within = nullptr);

    const Ref<StyleGUITextInputMobile>& styleGUITextInputMobile() const { return _styleGUITextInputMobile; }

protected:
    void init() override;
    void build() override;
    void onDestroy() override;

private:
    void onTap();
    void openWindow();
    void onWindowEnd(const MobileTextEvent& event);
    void closeAndTakeOver(const QString& sTyped);
    void takeOver(const QString& sTyped);
    void writeDown();

    Ref<StyleGUITextInputMobile> _styleGUITextInputMobile;
    // The window in which the player types; nullptr unless he does.
    Weak<GUIWindowMobileInput> _window;
    bool _bHasReturnClosedWindow = false;
};
