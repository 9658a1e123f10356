#pragma once

#include "core/ui/context/GUIContextContainer.h"

// Stands beside a row that names another club, and leads there.
class GUIContextClub : public GUIContextContainer {
public:
    // A ClubVisit. A name stands above the button.
    GUIContextClub(GUIElement* element, KQSprite* layer, const Value& club);

protected:
    void constructed() override;
    void build() override;

private:
    void onVisit();

    const Value _club;
};
