#include "look/controls/GUIVideo.h"

#include "runtime/media/Video.h"

void GUIVideo::build()
{
    _video = make<Video>(QSizeF(_width, _height));
    addChild(_video);
}

void GUIVideo::loadVideo(const QString& sUrl) { _video->play(sUrl, {this, &GUIVideo::onEnd}); }

void GUIVideo::onEnd() { dispatchEvent(GUIVideoEvent(GUIVideoEvent::GUIVIDEO_EVENT_VIDEO_FINISHED, this)); }

void GUIVideo::onDestroy()
{
    if (_video)
        _video->stop();
    GUIElement::onDestroy();
}
