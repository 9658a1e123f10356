#pragma once

#include "core/remoteservice/RPCRequest.h"
#include "core/ui/context/GUIContextContainer.h"

class GUIText;
class GUI_KQ_Button;
class GUI_KQ_CheckBox;

// A page of the settings: a bubble beside its entry in the window's menu. It is made when the player first opens it,
// and then only hidden, so that it shows again what he has left there.
//
//     class GUISettingsGameLanguage : public GUISettingsBaseContentContainer {
//     protected:
//         void init() override;         // the size
//         void initContent() override;  // the controls
//         void setMenuData() override;  // what they show
//     };
class GUISettingsBaseContentContainer : public GUIContextContainer {
public:
    static constexpr double MARGIN = 24;

    GUISettingsBaseContentContainer(GUIElement* entry, Sprite* spArea) : GUIContextContainer(entry, spArea) {}

    // Closes the page without an animation, whatever bAnimate says.
    void close(bool bAnimate = false) override;

    static Ref<GUI_KQ_CheckBox> createCheckBox(const QString& sLabel, Sprite* spParent, bool bIsSelected = false,
                                               double nSize = 18);

protected:
    void init() override;
    void build() override;

    virtual void initContent() {}
    virtual void setMenuData() {}
    // Gives the bubble the size below. Call it again after changing that.
    virtual void setContentSize();

    void playErrorSound() const;

    void drawSeparator(double y);
    // Builds the row that brings back warnings and news, and returns its button.
    Ref<GUI_KQ_Button> buildResetRow();

    // The size of the page. Set it in init().
    quint32 _nContainerWidth = 315;
    quint32 _nContainerHeight = 250;
};
