#pragma once

#include "core/types/LineStyleDescriptor.h"
#include "core/types/Rounding.h"
#include "core/ui/elements/GUIElement.h"

class Data_trophy_item;
class GUIImage;
class GUITrophy;
class Shape;

class StyleGUILeagueAwardImage : public Object {
public:
    bool bHasAwardImage = true;
    bool bHasAwardTrophy = false;
    // Whether a grey band for a caption lies over the lower third.
    bool bHasGreyOverlay = true;
    bool bHasAdditionalWhiteBG = false;
    bool bHasOutline = false;

    double nAlphaWhiteBackground = 1;
    double nAlphaImageBackground = 1;
    Rounding roundingMask = Rounding(0, 0, 4, 4);
    LineStyleDescriptor lineDescriptorOutline;
};

// The game's tile for what can be won: a picture or a trophy before a festive background.
//
//     _award = make<GUILeagueAwardImage>(getContainer());
//     _award->setSize(100, 120);
//     _award->setAwardImageToLoad(u"images/league_award_money_top.swf"_s);
class GUILeagueAwardImage : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Shows the picture of an award; an empty path hides it.
    void setAwardImageToLoad(const QString& sImage);
    // Shows a trophy. With a reset its pictures load anew even if they are the same.
    void setTrophyToLoad(const Ref<Data_trophy_item>& item, bool bWithReset = false);
    // Returns the trophy that is shown; nullptr before the first one, and on tiles without one.
    Ref<Data_trophy_item> getTrophyLoaded() const;

    const Ref<GUIImage>& imgAward() const { return _imgAward; }
    const Ref<Shape>& shGreyOverlay() const { return _shGreyOverlay; }

    // Returns the tile's style. Its changes count only before setSize().
    const Ref<StyleGUILeagueAwardImage>& style() const { return _style; }

protected:
    void build() override;

private:
    void drawOutline();

    const Ref<StyleGUILeagueAwardImage> _style = make<StyleGUILeagueAwardImage>();
    Ref<GUIImage> _imgAward;
    Ref<GUITrophy> _trophyAward;
    Ref<Shape> _shGreyOverlay;
};
