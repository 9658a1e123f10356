#pragma once

#include "look/panels/GUI_KQ_Content.h"

class Data;
class Data_v_player_master;
class GUIDataGrid;
class GUIImage;
class GUIPlayCardButton;
class GUIPlayerPortrait;
class GUITalentBar;
class GUIText;
class GameNotificationEventClub;
class PlayerWatch;

// Shows who a footballer is: his portrait, his age, height and character. A mark tells that the player has written a
// note on him. PLAYER_NOTE_LINK tells of a tap on it.
class GUIPlayerInfoBase : public GUI_KQ_Content {
public:
    static constexpr Literal PLAYER_NOTE_LINK = u"PLAYER_NOTE_LINK";

    explicit GUIPlayerInfoBase(Sprite* spParent) : GUI_KQ_Content(spParent) {}

    // Whether the footballer plays for the own club, whose shirt may change.
    bool bIsUser = true;

    // Shows a footballer. One who is shown already is drawn anew only with bForceUpdate.
    void setData(const Ref<Data_v_player_master>& player, bool bForceUpdate = false);
    const Ref<Data_v_player_master>& player() const { return _player; }

protected:
    void init() override;
    void build() override;
    // Returns the height that a derived panel needs below the facts.
    virtual double footHeight() const { return 0; }
    // Draws the footballer anew.
    virtual void update();

    const Ref<GUIDataGrid>& facts() const { return _facts; }

private:
    void buildPortrait();
    void onPlayer(const Ref<Data>& player);
    void onClub(const GameNotificationEventClub& event);
    void onNote();

    Ref<Data_v_player_master> _player;
    // Calls onPlayer() when the news bring a newer row of the footballer.
    Ref<PlayerWatch> _watch;
    Ref<GUIPlayerPortrait> _portrait;
    // The mark that there is a note.
    Ref<GUIImage> _note;
    Ref<GUIDataGrid> _facts;
};

// Shows who a footballer is, and his talent.
class GUIPlayerInfo : public GUIPlayerInfoBase {
public:
    using GUIPlayerInfoBase::GUIPlayerInfoBase;

    // Whether there is a button that plays a card on the footballer's talent. To be set before setSize().
    bool bShowTalentCardButton = false;

    const Ref<GUIText>& txtTalent() const { return _txtTalent; }

protected:
    void build() override;
    double footHeight() const override { return 40; }
    void update() override;

private:
    void onPlayCard();

    Ref<GUIPlayCardButton> _btnCard;
    Ref<GUIText> _txtTalent;
    Ref<GUITalentBar> _talentBar;
    Ref<GUIText> _txtTalentName;
};
