#pragma once

#include "look/panels/GUI_KQ_Content.h"

class Data_youthplayer;
class GUIPlayerPortrait;
class GUIText;
class GUIYouthPlayerScoutingSlotMachineContainer;
class GUI_KQ_Button;

// Shows a youth player whom the scouts suggest. He is looked at more closely, for free or with a card; then he is sent
// away or taken into the squad, which PROMOTE asks for.
class GUIYouthScoutingPlayerWidget : public GUI_KQ_Content {
public:
    static constexpr Literal PROMOTE = u"promoteYouthPlayer";

    using GUI_KQ_Content::GUI_KQ_Content;

    // Shows the youth player; nullptr hides the widget. bIsSettled says that no answer about him is on its way, so that
    // the reels stop also if nothing was found out.
    void setData(const Ref<Data_youthplayer>& player, bool bIsSettled = false);
    const Ref<Data_youthplayer>& dataPlayer() const { return _dataPlayer; }

protected:
    void build() override;

private:
    enum class Mode { Unscouted, Scouted, Removal };

    Mode mode() const;
    void updateButtons();
    void onCard();
    void onMain();
    void onRevealed();

    Ref<Data_youthplayer> _dataPlayer;
    bool _bAsksForRemoval = false;
    Mode _shownMode = Mode::Unscouted;
    Ref<GUIPlayerPortrait> _portrait;
    Ref<GUIText> _txtName;
    Ref<GUIYouthPlayerScoutingSlotMachineContainer> _slotMachine;
    // The button that plays a card, deletes the footballer, or answers yes.
    Ref<GUI_KQ_Button> _btnCard;
    // The button that scouts the footballer, takes him into the team, or answers no.
    Ref<GUI_KQ_Button> _btnMain;
};
