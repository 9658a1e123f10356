#pragma once

#include "core/ui/container/GUIContent.h"

class GUIText;

// A sentence about the tab of the settings that is open.
class GUISettingsInfoContainer : public GUIContent {
public:
    static constexpr double TEXT_HEIGHT = 48;

    using GUIContent::GUIContent;

    // Shows the text of this language key.
    void changeInfoContainer(const QString& sLocaId);

protected:
    void build() override;

private:
    Ref<GUIText> _txtInfo;
};
