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

// Shows who a footballer is: his portrait, his age, height and character. The own manager's note on him is marked; a
// tap on the mark is told as PLAYER_NOTE_LINK.
class GUIPlayerInfoBase : public GUI_KQ_Content {
public:
    static constexpr Literal PLAYER_NOTE_LINK = u"PLAYER_NOTE_LINK";

    explicit GUIPlayerInfoBase(Sprite* spParent) : GUI_KQ_Content(spParent) {}

    // Whether the footballer plays for the own club, whose shirt may change.
    bool bIsUser = true;

    void setData(const Ref<Data_v_player_master>& player, bool bForceUpdate = false);
    const Ref<Data_v_player_master>& player() const { return _player; }

protected:
    void init() override;
    void build() override;
    // Returns the height that a derived panel needs below the facts.
    virtual double footHeight() const { return 0; }
    virtual void update();

    const Ref<GUIDataGrid>& facts() const { return _facts; }

private:
    void buildPortrait();
    void onPlayer(const Ref<Data>& player);
    void onClub(const GameNotificationEventClub& event);
    void onNote();

    Ref<Data_v_player_master> _player;
    Ref<PlayerWatch> _watch;
    Ref<GUIPlayerPortrait> _portrait;
    Ref<GUIImage> _note;
    Ref<GUIDataGrid> _facts;
};

// Shows who a footballer is, and his talent.
class GUIPlayerInfo : public GUIPlayerInfoBase {
public:
    using GUIPlayerInfoBase::GUIPlayerInfoBase;

    // Whether there is a button that plays a card on the talent. Counts only for own footballers, and before setSize().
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
