#pragma once

#include "core/ui/context/GUIContextContainer.h"

class GUISavingBar;

// Lists what is being saved, above a bar that is full once all is saved.
class GUIContextFormationSaveProgress : public GUIContextContainer {
public:
    // The height with one entry, and what each further one adds.
    static constexpr double HEIGHT = 126, ROW_HEIGHT = 16;

    GUIContextFormationSaveProgress(GUIElement* anchor, Sprite* spParent, const QStringList& entries);

    // Fills the bar, and closes the bubble when the player has had time to read it.
    void endSaving();

protected:
    void init() override;
    void build() override;

private:
    const QStringList _entries;
    Ref<GUISavingBar> _bar;
};
