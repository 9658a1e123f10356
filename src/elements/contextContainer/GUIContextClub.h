#pragma once

#include "core/ui/context/GUIContextContainer.h"

// A bubble with a button that leads to another club. It opens beside a row in which that club is named.
class GUIContextClub : public GUIContextContainer {
public:
    // Takes a ClubVisit. The club's name stands above the button if the ClubVisit has it.
    GUIContextClub(GUIElement* element, KQSprite* layer, const Value& club);

protected:
    void constructed() override;
    void build() override;

private:
    void onVisit();

    const Value _club;
};
