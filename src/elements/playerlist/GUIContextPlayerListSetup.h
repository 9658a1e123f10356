#pragma once

#include "core/ui/context/GUIContextContainer.h"
#include "elements/playerlist/PlayerListColumns.h"

class ElementMouseEvent;
class GUI_KQ_CheckBox;

// The bubble in which the player chooses the columns of a squad's list. The owner of the list hears of his choice by a
// SettingsEvent, and builds the list anew.
class GUIContextPlayerListSetup : public GUIContextContainer {
public:
    // sAlign is the side of the element on which the bubble opens.
    GUIContextPlayerListSetup(GUIElement* element, const Ref<PlayerListSettings>& settings, const QString& sAlign);

protected:
    void constructed() override;
    void build() override;

private:
    void addBox(PlayerListSettings::Group group, double x, double y);
    void onBox(const ElementMouseEvent& event);
    void onCancel() { close(); }
    void onShow();

    // A copy of the list's settings. The player's choice counts once onShow() has saved it.
    const Ref<PlayerListSettings> _settings;
    const QString _sAlign;
    QList<std::pair<PlayerListSettings::Group, Ref<GUI_KQ_CheckBox>>> _boxes;
};
