#pragma once

#include "core/ui/elements/GUIElement.h"

class ComponentMessageEvent;
class GUILogoutContextContainer;
class GUISettingsWindow;
class GUI_KQ_Button;

// The buttons at the right end of the header. They lead out of the game or to another of the player's clubs, to the
// settings, and to the forum.
class GUIGameControl : public GUIElement {
public:
    using GUIElement::GUIElement;

protected:
    void build() override;

private:
    Ref<GUI_KQ_Button> addButton(double y, const QString& sName, const Listener& onClick, bool bEndsGame = false);

    void openSettings();
    void onOpenSettings(const ComponentMessageEvent& message);
    void onSettingsChanged();
    void onSettingsClosed();

    void onLogout();
    void onForum();
    void openForum();

    Ref<GUI_KQ_Button> _btnLogout;
    Ref<GUISettingsWindow> _winSettings;
    Ref<GUILogoutContextContainer> _contextLogout;
};
