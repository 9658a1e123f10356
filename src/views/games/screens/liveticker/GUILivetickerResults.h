#pragma once

#include "core/ui/elements/GUIElement.h"

#include <array>

class Data_match;
class Data_v_club_master;
class Data_v_liveticker_match;
class Data_v_player_master;
class GUIAvatar;
class GUIFadablePlayerPortrait;
class GUIImage;
class GUIText;
class MatchTimeState;

// The upper part of the ticker's header: the score with the clock, and on either side the club's logo and its
// footballer who takes part in the scene that is told.
class GUILivetickerResults : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Sets the clubs and the kind of match.
    void setData(const Data_v_liveticker_match& ticker);
    void setScores(const QString& sHome, const QString& sAway);
    void updateMatchTime(const MatchTimeState& timeState);
    // Shows a side's footballer in the club's shirt; a silhouette for nullptr. With bAnimated the new face fades in
    // over the old one.
    void setPlayerActor(bool bHome, const Data_v_player_master* player, bool bAnimated);

    // Empties this part, since another match comes.
    void onMatchDataReset();

protected:
    void build() override;

private:
    struct Side {
        Ref<GUIAvatar> avatar;
        Ref<GUIFadablePlayerPortrait> portrait;
        Ref<GUIImage> imgNobody;
        Ref<GUIText> txtPlayer;
        Ref<Data_v_club_master> club;
    };
    void buildSide(bool bHome);

    // The home side and the away side.
    std::array<Side, 2> _sides;
    Ref<GUIText> _txtType;
    Ref<GUIText> _txtScore;
    Ref<GUIText> _txtTime;
    Ref<GUIText> _txtPhase;
};
