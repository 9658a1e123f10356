#pragma once

#include "core/ui/controls/GUIImage.h"

class DataVect;
class Data_club;

// The grounds of a club, still without its buildings. ElementEvent::COMPLETE_EVENT when they can be shown.
class GUITileMap : public GUIImage {
public:
    using GUIImage::GUIImage;

    void bIsUser(bool) {}
    void bBuildClouds(bool) {}
    void setData(const Ref<DataVect>& /*buildings*/, const Ref<DataVect>& /*upgrades*/) {}
    void setTheme(const Ref<Data_club>&) { loadImage(u"arena/themes/arena_theme_standard.swf"_s); }
};
