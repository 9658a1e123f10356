#pragma once

#include "look/panels/GUI_KQ_Content.h"

class Data_youthplayer;
class GUIPlayerPortrait;
class GUIText;
class GUIYouthPlayerScoutingSlotMachineContainer;
class GUI_KQ_Button;

// Shows a youth player whom the scouts suggest. First he is scouted, for free or with a card, which reveals his
// strength and his age. Then he is deleted, or PROMOTE asks the owner to take him into the squad. The owner calls
// setData() whenever YouthScouting tells of a change.
class GUIYouthScoutingPlayerWidget : public GUI_KQ_Content {
public:
    static constexpr Literal PROMOTE = u"promoteYouthPlayer";

    using GUI_KQ_Content::GUI_KQ_Content;

    // Shows the youth player; nullptr hides the widget. While he is being scouted, reels turn. With bIsSettled they
    // stop even if his strength is still unknown, since no answer about him is on its way.
    void setData(const Ref<Data_youthplayer>& player, bool bIsSettled = false);
    const Ref<Data_youthplayer>& dataPlayer() const { return _dataPlayer; }
    // Sets whether a scout's card is being played, on whomever. Until its answer comes, nothing else can be done.
    void bIsCardOnItsWay(bool bIsOnItsWay);

protected:
    void build() override;

private:
    // What the two buttons are for. In Removal they ask the player whether the footballer shall really be deleted.
    enum class Mode { Unscouted, Scouted, Removal };

    Ref<GUI_KQ_Button> buildButton(double x, double y, void (GUIYouthScoutingPlayerWidget::*onClick)(),
                                   const QString& sName);
    bool bIsScouted() const;
    Mode mode() const;
    void updateButtons();
    void showWhatButtonsDo(Mode mode);
    void enableButtons(Mode mode);
    void onCard();
    void onMain();
    void onRevealed();

    Ref<Data_youthplayer> _dataPlayer;
    bool _bAsksForRemoval = false;
    bool _bIsCardOnItsWay = false;
    Mode _shownMode = Mode::Unscouted;
    Ref<GUIPlayerPortrait> _portrait;
    Ref<GUIText> _txtName;
    Ref<GUIYouthPlayerScoutingSlotMachineContainer> _slotMachine;
    // The button that plays a card, deletes the footballer, or answers yes.
    Ref<GUI_KQ_Button> _btnCard;
    // The button that scouts the footballer, takes him into the team, or answers no.
    Ref<GUI_KQ_Button> _btnMain;
};
