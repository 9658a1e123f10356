/*
 * Keeps a queue whose first entry is the film being loaded or played; its last frame and a loading
 * error both lead to onEnd(), which removes it and loads the next.
 */
#include "frame/header/miniTicker/GUIKeyAnimations.h"

#include "core/events/ElementEvent.h"
#include "core/ui/text/MakeText.h"
#include "runtime/media/Movie.h"

void GUIKeyAnimations::init()
{
    GUIMovie::init();
    mouseEnabled(false);
    styleGUIMovie()->nTimeFadeIn = 0;
    addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUIKeyAnimations::onLoaded});
    addEventListener(ElementEvent::ERROR_EVENT, {this, &GUIKeyAnimations::onEnd});
}

void GUIKeyAnimations::play(const QString& sFilm)
{
    // The current film stays in the list until it ends, so a size of 1 means that nothing was
    // playing.
    _films.append(sFilm);
    if (_films.size() == 1)
        loadMovie(sFilm);
}

// The frames are those of the film's first part. The film of a goal has a place for the word.
void GUIKeyAnimations::onLoaded()
{
    constexpr double WordWidth = 120, WordHeight = 30;
    Movie* const film = getMovieClip();
    const Ref<Movie> scene = film && film->numChildren() > 0 ? as<Movie>(film->childAt(0)) : nullptr;
    // A film without a scene, or with a single frame, counts as ended at once.
    if (!scene || scene->numFrames() == 1)
        return onEnd();
    scene->addEventListener(Movie::LAST_FRAME, {this, &GUIKeyAnimations::onEnd});
    if (auto* const place = as<Sprite>(film->descendantByName(u"goalMC"_s)))
        makeText(place, {-WordWidth / 2, -WordHeight / 2, WordWidth, WordHeight},
                 whiteText().size(StyleGUIText::STD_XXL).bold().center(), u"label_goal"_s);
}

void GUIKeyAnimations::onEnd()
{
    constexpr bool Hard = true;
    reset(Hard);
    _films.removeFirst();
    if (!_films.isEmpty())
        loadMovie(_films.first());
    // Sent once for each film, even if the next is already loading.
    dispatchEvent(Event(ENDED));
}
