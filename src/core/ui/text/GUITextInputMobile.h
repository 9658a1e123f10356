#pragma once

#include "core/ui/text/GUITextInputBase.h"

class GUIWindowMobileInput;
class MobileTextEvent;
class StyleGUITextInputMobile;

// A text input of the phone. The player types in a window that a tap opens.
class GUITextInputMobile : public GUITextInputBase {
public:
    using GUITextInputBase::GUITextInputBase;

    void setFocus(int nBeginIndex = -1, int nEndIndex = -1) override;
    void setAlignment(const QString& sAlign) override;
    bool bIsTyping() const;
    // Ends the typing in an input that goes away without the player's doing, and takes over what he has typed so far.
    // nullptr means any input.
    static void breakOff(const Sprite* within = nullptr);

    const Ref<StyleGUITextInputMobile>& styleGUITextInputMobile() const { return _styleGUITextInputMobile; }

protected:
    void init() override;
    void build() override;
    void onDestroy() override;

private:
    void onTap();
    void openWindow();
    QString title() const;
    void onWindowEnd(const MobileTextEvent& event);
    void closeWindow(const QString& sTyped);
    void takeOver(const QString& sTyped);
    void writeDown();

    Ref<StyleGUITextInputMobile> _styleGUITextInputMobile;
    // The window in which the player types; nullptr unless he does.
    Weak<GUIWindowMobileInput> _window;
};
