/*
 * Gives the element the size of the stage in init(), from which build() then derives the larger
 * size of the picture.
 */
#include "look/background/BackgroundImage.h"

#include "core/style/Style.h"
#include "core/ui/controls/GUIPictureBase.h"
#include "runtime/media/PictureLoader.h"

void BackgroundImage::init()
{
    name(u"KQ_BACKGROUND"_s);
    _width = Style::STAGE_WIDTH();
    _height = Style::STAGE_HEIGHT();
}

void BackgroundImage::build()
{
    if (!_bDrawBackground)
        return;
    // Reaches beyond the stage, for screens of another shape.
    const double nBeyondX = Style::BG_OFFSET_X(), nBeyondY = Style::BG_OFFSET_Y();
    const Ref<Node> picture = packagedPicture(u"program/background"_s);
    // With a stage 1000 wide and an offset of 50, the picture is 1100 wide and spans -50 to 1050,
    // so both sides reach out equally.
    fitPicture(picture, _width + 2 * nBeyondX, _height + 2 * nBeyondY, !GUIPictureBase::Centered);
    picture->x(-nBeyondX);
    picture->y(-nBeyondY);
    addChild(picture);
}
