#include "views/club/screens/arena/buildingQueue/GUIBuildingSlotContent.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"

static constexpr double FrameX = 6, FrameY = 4, FrameWidth = 81;

void GUIBuildingSlotContent::init()
{
    GUI_KQ_Content::init();
    styleGUI_KQ_Content()->colorGradDescrBG = {{UtilsColor::COLOR_CONTAINER_BG_GRAY_VERYLIGHT}, {1}, {0}};
}

void GUIBuildingSlotContent::build()
{
    constexpr double IconShare = 0.7;
    GUI_KQ_Content::build();
    const double nFrameHeight = _height - 2 * FrameY;
    _shFrame = ShapePool::getShape(getContainer());
    Pen pen(_shFrame);
    pen.lineStyle(1, UtilsColor::COLOR_WHITE);
    pen.drawRoundRect(FrameX, FrameY, FrameWidth, nFrameHeight, Rounding(4, 4, 4, 4), {UtilsColor::COLOR_WHITE, 0.2});

    _imgDrag = make<GUIImage>(getContainer());
    _imgDrag->styleGUIImage()->bImageCentered = true;
    _imgDrag->setSize(IconShare * FrameWidth, IconShare * nFrameHeight);
    _imgDrag->move(FrameX + (FrameWidth - _imgDrag->width()) / 2, FrameY + (nFrameHeight - _imgDrag->height()) / 2);
    _imgDrag->loadImage(u"icons/drag_and_drop.swf"_s);

    _txtDesc = makeText(getContainer(), {}, whiteText().wrapped());
    showHint();
}

void GUIBuildingSlotContent::setState(State state)
{
    if (std::exchange(_state, state) == state)
        return;
    const Rgb nColor = state == State::Closed   ? UtilsColor::COLOR_CONTAINER_BG_GRAY_VERYLIGHT
                       : state == State::Open   ? 0x737373
                       : state == State::Active ? UtilsColor::COLOR_BUILDING_BLUE
                                                : UtilsColor::COLOR_BUILDING_GREEN;
    styleGUI_KQ_Content()->colorGradDescrBG.aColor = {nColor};
    styleGUI_KQ_Content()->dropShadowInner.reset();
    if (state != State::Closed)
        styleGUI_KQ_Content()->dropShadowInner = DropShadowFilter{
            .distance = 1, .angle = 90, .color = 0, .alpha = 0.6, .blurX = 6, .blurY = 6, .inner = true};
    redrawBackground();
    showHint();
}

void GUIBuildingSlotContent::showHint()
{
    constexpr double TextX = 98, Margin = 8, ClosedMargin = 55;
    const bool bIsClosed = _state == State::Closed;
    _shFrame->visible(!bIsClosed);
    _imgDrag->bIsVisible(!bIsClosed);
    _txtDesc->styleGUIText()->sAlign = bIsClosed ? GUI_Enum_Alignment::CENTER : GUI_Enum_Alignment::LEFT;
    _txtDesc->styleGUIText()->nColor = bIsClosed ? UtilsColor::COLOR_TEXT_DARKGREY_REGULAR : UtilsColor::COLOR_WHITE;
    _txtDesc->setSize(_width - (bIsClosed ? 2 * ClosedMargin : TextX + Margin));
    _txtDesc->setLocaText(bIsClosed ? u"label_dragrepair2"_s : u"label_dragrepair1"_s);
    _txtDesc->move(bIsClosed ? ClosedMargin : TextX, (_height - _txtDesc->textHeight()) / 2, Rounded);
}
