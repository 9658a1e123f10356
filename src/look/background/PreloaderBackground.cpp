/*
 * Lays the logo and then the loading bar, made for the element's full width, over the background.
 */
#include "look/background/PreloaderBackground.h"

#include "look/controls/GUIPreloaderLoadingBar.h"
#include "look/controls/KQLogo.h"

void PreloaderBackground::build()
{
    BackgroundImage::build();
    make<KQLogo>(this, BuildAtOnce);
    _loadingBar = make<GUIPreloaderLoadingBar>(this, _width);
    _loadingBar->name(u"loadingBar"_s);
}
