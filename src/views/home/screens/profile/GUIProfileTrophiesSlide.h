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

    GUIProfileTrophiesSlide(Sprite* spParent, Rgb nColorTextBar) : GUIElement(spParent), _nColorTextBar(nColorTextBar)
    {}

    void insertTrophy(const Ref<Data_trophy_item>& row);
    // Updates the trophy. Returns false if it does not stand on this board.
    bool updateTropyItem(const Ref<Data_trophy_item>& row);
    int nLoadedTrophies() const { return _nLoadedTrophies; }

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
    int _nLoadedTrophies = 0;
};
