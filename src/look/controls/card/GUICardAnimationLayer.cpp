/*
 * Loads the light's movie hidden and without a fade, and lets the mouse through to what lies
 * below. playAnimation() hides it again and, after a pause, start() shows it and runs its clips.
 */
#include "look/controls/card/GUICardAnimationLayer.h"

#include "core/ui/controls/GUIMovie.h"
#include "runtime/media/Movie.h"
#include "runtime/time/Tween.h"

void GUICardAnimationLayer::build()
{
    mouseEnabled(false);
    mouseChildren(false);
    _movie = make<GUIMovie>(this);
    _movie->styleGUIMovie()->nTimeFadeIn = 0;
    _movie->setSize(_width, _height);
    _movie->hide();
    _movie->loadMovie(u"cards/card_large_animation.swf"_s);
}

void GUICardAnimationLayer::playAnimation()
{
    constexpr double Pause = 0.5;
    _movie->hide();
    delayedCall(Pause, {this, &GUICardAnimationLayer::start});
}

void GUICardAnimationLayer::start()
{
    const Movie* movie = _movie->getMovieClip();
    // If there is no movie clip yet when the pause ends, the layer stays hidden and this run is
    // left out.
    if (!movie)
        return;
    _movie->show();
    // The movie has the light in two clips.
    for (const QString& sClip : {u"verlauf_beschnitten"_s, u"scheinbeschnitten"_s}) {
        if (const Ref<Movie> clip = as<Movie>(movie->descendantByName(sClip))) {
            // Going back to the first frame lets the light run from its beginning on each call.
            clip->frame(1);
            clip->play();
        }
    }
}
