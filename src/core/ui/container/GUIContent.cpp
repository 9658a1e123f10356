/*
 * Stacks a background sprite beneath a sprite for children; a redraw clears the background alone.
 */
#include "core/ui/container/GUIContent.h"

#include "core/pools/SpritePool.h"

void GUIContent::build()
{
    _spBG = SpritePool::getSprite(getContent());
    drawBackground();
    _spContainer = SpritePool::getSprite(getContent());
}

void GUIContent::redrawContentBG()
{
    _spBG->graphics().clear();
    drawBackground();
}
