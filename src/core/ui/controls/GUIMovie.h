#pragma once

#include "core/ui/controls/GUIPictureBase.h"

class Movie;
class PictureLoader;

class StyleGUIMovie : public Object {
public:
    // Fits the movie into the element and centres it; else it is stretched.
    bool bCentered = false;
    // If off, the owner shows the movie.
    bool bShowAfterLoading = true;
    // Seconds; 0 for none.
    double nTimeFadeIn = 0.5;
};

// Shows a picture that moves, and whose parts and frames its owner can reach:
//
//     _movie->loadMovie(sTrophy);
//     … on ElementEvent::COMPLETE_EVENT
//     _movie->getMovieClip()->frame(2);
class GUIMovie : public GUIPictureBase {
public:
    using GUIPictureBase::GUIPictureBase;

    // Loads the movie at this path and removes the one shown. An empty path, or the one that is shown, changes nothing.
    void loadMovie(const QString& sMovie);
    const QString& sMovie() const { return _sMovie; }
    // Forgets the path, so that loadMovie() loads even the same one again. With bHard it also removes what is shown.
    void reset(bool bHard = false);

    // nullptr until a movie has loaded, and for still pictures.
    Movie* getMovieClip() const;
    // How far the movie is scaled to fit; 1 while there is none.
    double nScaleFactorX() const { return _picture ? _picture->scaleX() : 1; }
    double nScaleFactorY() const { return _picture ? _picture->scaleY() : 1; }

    const Ref<StyleGUIMovie>& styleGUIMovie() const { return _styleGUIMovie; }

protected:
    Arrival arrival() const override;

private:
    void onLoaded(Node* movie);

    Ref<StyleGUIMovie> _styleGUIMovie = make<StyleGUIMovie>();
    Ref<PictureLoader> _loader;
    QString _sMovie;
};
