#pragma once

#include "core/ui/controls/GUIPictureBase.h"

class Movie;
class PictureLoader;

class StyleGUIMovie : public Object {
public:
    // Whether the movie keeps its proportions and is centred. Otherwise it is stretched.
    bool bCentered = false;
    // Whether the movie shows as soon as it is loaded. Otherwise its owner shows it.
    bool bShowAfterLoading = true;
    // The seconds in which the movie fades in; 0 shows it at once.
    double nTimeFadeIn = 0.5;
};

// Shows a movie: a picture with several frames and named parts. Its owner can choose the frame and change the parts:
//
//     _movie->loadMovie(sTrophy);
//     … on ElementEvent::COMPLETE_EVENT
//     _movie->getMovieClip()->frame(2);
class GUIMovie : public GUIPictureBase {
public:
    using GUIPictureBase::GUIPictureBase;

    // Loads the movie at this path and removes the present one. An empty path or the present one changes nothing.
    void loadMovie(const QString& sMovie);
    const QString& sMovie() const { return _sMovie; }
    // Forgets the path, so that loadMovie() loads even the same one again. With bHard it also removes what is shown.
    void reset(bool bHard = false);

    // Returns the movie; nullptr until one has loaded, and for still pictures.
    Movie* getMovieClip() const;
    // Returns how far the movie is scaled to fit; 1 while there is none.
    double nScaleFactorX() const { return _picture ? _picture->scaleX() : 1; }
    double nScaleFactorY() const { return _picture ? _picture->scaleY() : 1; }

    const Ref<StyleGUIMovie>& styleGUIMovie() const { return _styleGUIMovie; }

protected:
    Appearance appearance() const override;

private:
    void onLoaded(Node* movie);

    Ref<StyleGUIMovie> _styleGUIMovie = make<StyleGUIMovie>();
    Ref<PictureLoader> _loader;
    QString _sMovie;
};
