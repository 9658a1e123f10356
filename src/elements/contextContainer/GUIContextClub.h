#pragma once

#include "core/ui/context/GUIContextContainer.h"

// A bubble beside a row that names another club, with a button that leads there.
class GUIContextClub : public GUIContextContainer {
public:
    // Makes the bubble for a ClubVisit. If that has a name, it stands above the button.
    GUIContextClub(GUIElement* element, KQSprite* layer, const Value& club);

protected:
    void constructed() override;
    void build() override;

private:
    void onVisit();

    const Value _club;
};
