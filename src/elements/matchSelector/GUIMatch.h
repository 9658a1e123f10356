#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_match;
class Data_v_avatar;
class GUIAutoScrollText;
class GUIAvatar;
class GUIIconTextElement;
class GUIText;
class GUI_KQ_Button;
class GUI_KQ_Content;
class GameNotificationEventClub;
class GameNotificationEventMatch;

// A slide with one match: who plays whom, and how strong both are. It follows the news of the match and of the player's
// club.
class GUIMatch : public GUIElement {
public:
    // The distance of the emblems from the upper edge. To be set before setSize().
    quint32 nAvatarOffsetY = 0;

    using GUIElement::GUIElement;

    // Shows a match. nullptr changes nothing.
    virtual void setData(const Ref<Data_match>& dataMatch);
    const Ref<Data_match>& dataMatch() const { return _dataMatch; }

    // Return the box with the names of the two clubs, and the text in it, which scrolls if it is too long.
    const Ref<GUI_KQ_Content>& contentTicker() const { return _contentTicker; }
    const Ref<GUIAutoScrollText>& txtAutoScrollVersus() const { return _txtAutoScrollVersus; }
    const Ref<GUIAvatar>& avatarHome() const { return _avatarHome; }
    const Ref<GUIAvatar>& avatarAway() const { return _avatarAway; }

protected:
    // The height of the grey strip at the bottom, on which the strengths stand.
    static constexpr double GREY_BACK_HEIGHT = 20;

    void build() override;

    // Writes above the match what kind of match it is.
    virtual void setMatchType();
    const Ref<GUIText>& txtMatch() const { return _txtMatch; }

    enum Side { Home, Away };
    void setStrength(Side side, double nStrength);
    // Adds a button in the middle, above the grey strip.
    Ref<GUI_KQ_Button> addButton(const QString& sLocaId, const Listener& onClick);

private:
    Ref<GUIAvatar> makeAvatar(Side side);
    Ref<GUIIconTextElement> makeStrength(Side side);

    void onMatch(const GameNotificationEventMatch& event);
    void onClub(const GameNotificationEventClub& event);

    Ref<Data_match> _dataMatch;
    Ref<GUIText> _txtMatch;
    Ref<GUI_KQ_Content> _contentTicker;
    Ref<GUIAutoScrollText> _txtAutoScrollVersus;
    Ref<GUIAvatar> _avatarHome;
    Ref<GUIAvatar> _avatarAway;
    Ref<GUIIconTextElement> _txtLevelHome;
    Ref<GUIIconTextElement> _txtLevelAway;
};
