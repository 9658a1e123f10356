#pragma once

#include "elements/player/jersey/GUIJersey.h"

class GUIClickLayer;

// A footballer in the line-up of a match: a tap tells the name, and below the shirt stands the grade for the match.
class GUIJerseyMatchReport : public GUIJersey {
public:
    using GUIJersey::GUIJersey;

    void showPlayer(const Ref<Data_v_player_master>& player);
    // Shows a footballer of whom only the position is known, and perhaps the name.
    void setPlayerUnknown(const QString& sPosition, const QString& sName = {});

    // Sets the footballer's grade, which showRating() shows; 0 for one who did not play.
    void setRating(qint64 nGrade);
    void showRating(bool bShow);
    // Shows golden numbers for one-on-one matches, which are played by other rules.
    void set1on1Match(bool b1on1);

protected:
    void build() override;

private:
    Ref<GUIClickLayer> _tooltip;
    Ref<KQSprite> _spRating;
    Ref<GUIText> _txtRating;
};
