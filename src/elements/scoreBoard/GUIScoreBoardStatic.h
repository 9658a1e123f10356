#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_match;
class Data_v_avatar;
class GUIAvatar;
class GUIIconTextElement;
class GUIText;

// A match in a band: its kind, score and state, between the clubs' emblems. It shows the row as it is; owners can also
// fill it by hand. GUIScoreBoard follows the match.
class GUIScoreBoardStatic : public GUIElement {
public:
    using GUIElement::GUIElement;

    virtual void setMatch(const Ref<Data_match>& match);

    void setMatchTypeText(const QString& sText);
    void setMatchResult(const QString& sHome, const QString& sAway);
    // Shows a text in place of the score.
    void setMatchResultLocaled(const QString& sText);
    void setMatchTime(const QString& sText);
    // Shows the club's logo. A clickable one leads to the club.
    void setHomeAvatar(const Ref<Data_v_avatar>& avatar, bool bIsClickable = true);
    void setAwayAvatar(const Ref<Data_v_avatar>& avatar, bool bIsClickable = true);
    // Show the strengths of the clubs' best elevens.
    void setHomeStrength(double nStrength);
    void setAwayStrength(double nStrength);

    const Ref<GUIAvatar>& avatarHome() const { return _avatarHome; }
    const Ref<GUIAvatar>& avatarAway() const { return _avatarAway; }
    const Ref<GUIText>& txtMatchTime() const { return _txtTime; }

    // Whether emblems lead to their clubs, unless the call that sets them says otherwise. Counts only before setSize().
    bool bHasJumplinks = true;

protected:
    void build() override;

    // Shows the clubs as the match's own row names them; the next functions show the rest of the row.
    void showClubs(const Data_match& match);
    void showKickoff(const Data_match& match);
    void showEnd(const Data_match& match);
    void showMinute(const QString& sMinute);
    void showLiveGoals(const Data_match& match);

private:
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
