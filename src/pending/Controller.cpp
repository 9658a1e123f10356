#include "pending/Controller.h"

#include "runtime/base/Single.h"
#include "runtime/display/Stage.h"

namespace {

struct Windows : KQSprite {};

} // namespace

KQSprite* Controller::spWindows()
{
    auto* layer = single<Windows>();
    if (!layer->parent())
        Stage::getInstance()->addChild(layer);
    return layer;
}
