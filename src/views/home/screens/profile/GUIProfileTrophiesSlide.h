#pragma once

#include "core/ui/elements/GUIElement.h"
#include "core/util/UtilsColor.h"

#include <array>

class Data_trophy_item;
class GUIBadge;
class GUIText;
class GUITrophy;

// A board of the trophy shelf, with the names below the trophies. Its places fill from the left.
class GUIProfileTrophiesSlide : public GUIElement {
public:
    static constexpr int MAX_AMOUNT = 4;
    static constexpr int HEIGHT_TEXT_BAR = 20;

    // Makes a board for up to MAX_AMOUNT trophies.
    GUIProfileTrophiesSlide(Sprite* spParent, Rgb nColorTextBar, const QList<Ref<Data_trophy_item>>& trophies);
    ~GUIProfileTrophiesSlide() override;

    // Puts a trophy into this place, which may hold an older row of it.
    void showTrophy(int nPlace, const Ref<Data_trophy_item>& row);

protected:
    void build() override;

private:
    struct Place {
        Ref<GUITrophy> trophy;
        Ref<GUIText> txtName;
        // How often the trophy was won; nullptr as long as that is once.
        Ref<GUIBadge> badge;
    };

    void showNumber(int nPlace);

    const Rgb _nColorTextBar;
    std::array<Place, MAX_AMOUNT> _places;
    const QList<Ref<Data_trophy_item>> _trophies;
};
