#include "frame/news/GUIUserEventsIconBarIcon.h"

#include "core/drawing/Pen.h"
#include "core/loader/AssetTable.h"
#include "core/ui/controls/GUIImage.h"
#include "frame/iconStrip/IconStripFrame.h"
#include "game/records/DataNews.h"

#include <numbers>

// The colour of events that the gateway marks as sticky, so that they stand out.
static constexpr Rgb StickyColor = 0xFFAA00;

GUIUserEventsIconBarIcon::GUIUserEventsIconBarIcon(Sprite* spParent, const Ref<Data_club_user_event>& event)
    : GUIButtonBehavior(spParent),
      _event(event)
{}

void GUIUserEventsIconBarIcon::build()
{
    constexpr double Size = IconStripFrame::PICTURE_SIZE;
    GUIButtonBehavior::build();
    drawBackground(false);
    const auto picture = make<GUIImage>(getContent());
    StyleGUIImage& style = *picture->styleGUIImage();
    style.bImageCentered = style.bImageTinted = true;
    style.nTimeFadeIn = 0;
    style.nTintColor = !_event                               ? UtilsColor::COLOR_WHITE
                       : _event->data_user_event->sticky > 0 ? StickyColor
                                                             : IconStripFrame::PICTURE_COLOR;
    picture->setSize(Size, Size);
    picture->move((_width - Size) / 2, (_height - Size) / 2);
    picture->loadImage(_event ? AssetClasses::path(_event->data_user_event->event_list_icon) : u"icons/events.swf"_s);
}

void GUIUserEventsIconBarIcon::drawBackground(bool bSelected)
{
    static const ColorGradientDescriptor Selected = {{0xD8D8D8, 0xF3F3F3}, {1, 1}, {50, 200}, std::numbers::pi / 2};
    Pen pen(getContent());
    pen.clear();
    // The icon of the log has no ground, but takes the finger everywhere.
    if (!_event)
        pen.drawRect(0, 0, _width, _height, {UtilsColor::COLOR_WHITE, 0});
    else
        pen.drawRect(0, 0, _width, _height, bSelected ? Fill(Selected) : Fill(UtilsColor::COLOR_EVENT_BAR_IIEM_BG));
}
