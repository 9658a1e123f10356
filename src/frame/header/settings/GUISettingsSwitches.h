#pragma once

#include "frame/header/settings/GUISettingsBaseContentContainer.h"

class ElementMouseEvent;

// A page of boxes, each for something that is on or off:
//
//     QList<Switch> switches() const override
//     {
//         return {{u"label_sounds_general", &Settings::SOUND_GENERAL_ON, &Settings::SOUND_GENERAL_ON}};
//     }
class GUISettingsSwitches : public GUISettingsBaseContentContainer {
public:
    using GUISettingsBaseContentContainer::GUISettingsBaseContentContainer;

protected:
    struct Switch {
        Literal sLabel;
        bool (*read)();
        // The function that writes the setting; nullptr for settings that the player can only read here.
        void (*write)(bool) = nullptr;
    };
    virtual QList<Switch> switches() const = 0;
    // Called when a tapped switch has written its setting. Some settings have the whole game built anew, so this page
    // may have ended by then.
    virtual void onSwitched() {}

    void initContent() override;
    void setMenuData() override;

private:
    void onClick(const ElementMouseEvent& event);

    QList<Ref<GUI_KQ_CheckBox>> _boxes;
};
