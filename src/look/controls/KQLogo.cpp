#include "look/controls/KQLogo.h"

#include "core/ui/controls/GUIPictureBase.h"
#include "runtime/media/PictureLoader.h"

void KQLogo::init()
{
    _width = LOGO_WIDTH;
    _height = LOGO_HEIGHT;
    move((parent()->width() - LOGO_WIDTH) / 2, LOGO_Y);
}

void KQLogo::build()
{
    const Ref<Node> picture = packagedPicture(u"program/logo"_s);
    fitPicture(picture, _width, _height, !GUIPictureBase::Centered);
    addChild(picture);
}
