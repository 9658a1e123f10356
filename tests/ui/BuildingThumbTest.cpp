#include "core/ui/controls/GUIMovie.h"
#include "elements/construction/GUIBuildingPreviewThumb.h"
#include "game/records/DataStadium.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

Ref<GUIBuildingPreviewThumb> thumb(Gallery& gallery, double y, double w, double h)
{
    const auto made = make<GUIBuildingPreviewThumb>(gallery.root);
    made->styleGUIStyleBuildingPreviewThumb()->bOutline = true;
    made->setSize(w, h);
    made->move(20, y);
    return made;
}

} // namespace

TEST(BuildingThumbTest, SmallOnesFillTheirBoxAndLargeOnesStandInIt)
{
    Gallery gallery;
    const auto building = make<Data_arena_building>();
    building->type = u"maintype"_s;
    building->image = u"office_2.swf"_s;
    const auto large = thumb(gallery, 20, 200, 100), small = thumb(gallery, 140, 82, 46);
    large->loadMovie(buildingThumb(*building, ThumbSize::Large));
    small->loadMovie(buildingThumb(*building, ThumbSize::Small));
    gallery.driver.wait(1);
    gallery.driver.shot(u"building-thumbs"_s);
    // The large picture leaves 2 pixels free at each edge. The small one fills the box, whose corners cut it round.
    EXPECT_EQ(large->imgBuilding()->width(), 196);
    EXPECT_EQ(large->imgBuilding()->height(), 96);
    EXPECT_FALSE(large->imgBuilding()->mask());
    EXPECT_EQ(small->imgBuilding()->width(), 82);
    EXPECT_EQ(small->imgBuilding()->getPosition(), QPointF());
    EXPECT_EQ(small->imgBuilding()->mask()->bounds(), QRectF(1, 1, 80, 44));

    // There is no picture of this name, so the one that is shown stays.
    const QString sShown = small->imgBuilding()->sMovie();
    building->image = u"tower_of_pisa.swf"_s;
    small->loadMovie(buildingThumb(*building, ThumbSize::Small));
    EXPECT_EQ(small->imgBuilding()->sMovie(), sShown);
}
