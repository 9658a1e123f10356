#pragma once

#include "elements/player/jersey/GUIJersey.h"

class GUIClickLayer;

// A footballer in the line-up of a match: a tap tells his name, and below the shirt stands the grade that he got.
class GUIJerseyMatchReport : public GUIJersey {
public:
    using GUIJersey::GUIJersey;

    void showPlayer(const Ref<Data_v_player_master>& player);
    // Shows a footballer of whom only the position is known, and perhaps the name.
    void setPlayerUnknown(const QString& sPosition, const QString& sName = {});

    // Shows the footballer's grade; 0 for none.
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
