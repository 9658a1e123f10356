#include "elements/clubSettings/GUITrikotPatternTile.h"

void GUITrikotPatternTile::init()
{
    GUIImageLabelTile::init();
    styleGUIImageLabelTile()->bIsBlackAndWhite = true;
}

void GUITrikotPatternTile::setLocked(bool bLock, const QString& sLockText)
{
    GUIImageLabelTile::setLocked(bLock, sLockText);
    // The base fills the bar only if there is a text. Here it shows at least the padlock.
    if (bLock && sLockText.isEmpty())
        lockedBar()->setBar(GUIStatusBar::KEEP_COLOR, u"icons/lock_closed.swf"_s, u""_s);
}
