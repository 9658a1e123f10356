#pragma once

#include "core/ui/context/GUIContextContainer.h"

class Data_arena_building;
class GUIArena;
class GUIBuildingPreviewThumb;
class GUI_KQ_Container;

// A bubble that tells what a building of another club is good for. A tap on the bubble closes it.
class GUIOpponentBuildingPopup : public GUIContextContainer {
public:
    // Makes the bubble of an element. sSide is the side of the element on which it opens.
    GUIOpponentBuildingPopup(GUIElement* element, Sprite* spParent, const QString& sSide);

    // Shows a building. For nullptr it shows the arena of the visited club.
    void setData(const Ref<Data_arena_building>& building);

protected:
    void constructed() override;
    void init() override;
    void build() override;

private:
    void showArena();
    void placeArena();

    const QString _sSide;
    Ref<GUI_KQ_Container> _panel;
    Ref<GUIBuildingPreviewThumb> _preview;
    Ref<GUIArena> _arena;
    Ref<GUIText> _txtInfo;
    Ref<GUIText> _txtType;
};
