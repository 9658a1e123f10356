#pragma once

#include "elements/player/portrait/GUIPlayerPortrait.h"

// A portrait that changes from one face to another.
class GUIFadablePlayerPortrait : public GUIPlayerPortrait {
public:
    using GUIPlayerPortrait::GUIPlayerPortrait;

    // Shows another face: at once, or in a slow change. nFadeTo is its alpha.
    void fadeFace(const QString& sFaceURL, bool bFade = false, double nFadeTo = 1);

protected:
    void build() override;

private:
    const Ref<GUIImage>& face(int nFace) const { return nFace == 0 ? imgFace() : _imgFace2; }

    Ref<GUIImage> _imgFace2;
    int _nShown = 0;
};
