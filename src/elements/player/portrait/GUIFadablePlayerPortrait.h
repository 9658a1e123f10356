#pragma once

#include "elements/player/portrait/GUIPlayerPortrait.h"

// A portrait whose face can change slowly into another one.
class GUIFadablePlayerPortrait : public GUIPlayerPortrait {
public:
    using GUIPlayerPortrait::GUIPlayerPortrait;

    // Shows another face, at once or, with bFade, in a slow change. nFadeTo is the alpha of the new face.
    void fadeFace(const QString& sFaceURL, bool bFade = false, double nFadeTo = 1);

protected:
    void build() override;

private:
    // Returns one of the two faces, which take turns: the next one is loaded into the hidden one.
    const Ref<GUIImage>& face(int nFace) const { return nFace == 0 ? imgFace() : _imgFace2; }

    Ref<GUIImage> _imgFace2;
    // Which of the two faces is shown: 0 or 1.
    int _nShown = 0;
};
