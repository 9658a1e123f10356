#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_match;
class Data_v_avatar;
class GUIAvatar;
class GUIIconTextElement;
class GUIText;

// A board with the kind, the score and the state of a match between the clubs' emblems. It shows what the match's row
// says at the time of setMatch(); GUIScoreBoard follows the match. Owners can also fill in the parts themselves.
class GUIScoreBoardStatic : public GUIElement {
public:
    using GUIElement::GUIElement;

    virtual void setMatch(const Ref<Data_match>& match);
    // Shows only the kind of the match and the emblems of its clubs.
    void showClubs(const Data_match& match);

    void setMatchTypeText(const QString& sText);
    void setMatchResult(const QString& sHome, const QString& sAway);
    // Shows a text in place of the score.
    void setMatchResultLocaled(const QString& sText);
    void setMatchTime(const QString& sText);
    // Show a club's emblem. A tap on a clickable one leads to the club.
    void setHomeAvatar(const Ref<Data_v_avatar>& avatar, bool bIsClickable = true);
    void setAwayAvatar(const Ref<Data_v_avatar>& avatar, bool bIsClickable = true);
    // Show the strengths of the clubs' best elevens.
    void setHomeStrength(double nStrength);
    void setAwayStrength(double nStrength);

    const Ref<GUIAvatar>& avatarHome() const { return _avatarHome; }
    const Ref<GUIAvatar>& avatarAway() const { return _avatarAway; }
    const Ref<GUIText>& txtMatchTime() const { return _txtTime; }

    // Whether a tap on an emblem leads to the club. Set before setSize(); setHomeAvatar() and setAwayAvatar() decide
    // anew.
    bool bHasJumplinks = true;
    // Whether the board is a part of its panel: without a frame and the kind of the match, with a larger score, and the
    // emblems at the edges. Set before setSize().
    bool bIsBare = false;

protected:
    void build() override;

    // Each shows a part of the match's row.
    void showKickoff(const Data_match& match);
    void showEnd(const Data_match& match);
    void showMinute(const QString& sMinute);
    void showLiveGoals(const Data_match& match);

private:
    void buildFrame();
    // Returns by how much the content is moved down. In a high board it stands in the middle.
    double nTop() const;
    Ref<GUIAvatar> makeAvatar();
    Ref<GUIIconTextElement> makeStrength(double x);
    void placeAvatars();
    void fitTexts();

    Ref<GUIText> _txtType;
    Ref<GUIText> _txtScore;
    Ref<GUIText> _txtTime;
    Ref<GUIAvatar> _avatarHome;
    Ref<GUIAvatar> _avatarAway;
    Ref<GUIIconTextElement> _strengthHome;
    Ref<GUIIconTextElement> _strengthAway;
};
