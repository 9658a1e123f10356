#pragma once

#include "core/message/ComponentMessageEvent.h"
#include "core/message/ScreenBus.h"
#include "core/remoteservice/PendingWrite.h"
#include "game/rules/Torvel1on1Cups.h"
#include "game/rules/Torvel1on1State.h"
#include "look/panels/GUI_KQ_Container.h"

class GUIButton;
class GUIInfoContainer;
class GUIMovie;
class GUIImage;
class GUITextHtml;
class GUI_KQ_Button;
class GUI_KQ_Content;

// The panel at the left of a one-on-one contest, which is a single match or a cup: what it is about, what can be won in
// it, and a button that leads back, or cancels what still waits.
class GUITorvel1on1InfoContainer : public GUI_KQ_Container {
public:
    GUITorvel1on1InfoContainer(Sprite* spParent, Torvel1on1State::Contest contest,
                               Torvel1on1Cups::Kind cups = Torvel1on1Cups::Standard);

    enum Way {
        Back,        // leads one step back
        BackFromCup, // leads back too, and gives up a cup that has not begun
        Cancel       // takes the challenge back, or ends the search
    };
    // Shows the button for one of the ways out.
    virtual void showWayOut(Way way);
    // Says no to the question whether the player wants to cancel. Returns false if it is not open.
    bool dropQuestion();
    // Shows the trophy of a cup, by its index in cups().
    virtual void showTrophy(int nCup);

protected:
    void build() override;
    // Sets the text beside the trophy.
    void setDescription(const QString& sLocaId, const Value& oReplace = {});
    // Sets title and picture of the reward. bWithLines shows the two lines of text that belong to the usual picture.
    void showReward(const QString& sLocaTitle, const QString& sPicture, bool bWithLines);

    const Torvel1on1Cups& cups() const { return _cups; }
    const ScreenBus& screenBus() const { return _screenBus; }

    Ref<GUIInfoContainer> _containerReward;
    Ref<GUIMovie> _imgTrophy;
    Ref<GUIText> _txtHeadline;
    Ref<GUITextHtml> _txtDescription;
    Ref<GUI_KQ_Button> _btnBack;

private:
    void buildMatchPoints();
    void buildTrophy();
    void buildReward();
    void buildButtons();
    // Shows only these buttons, of the four that can lead out of the contest.
    void showOnly(const QList<GUI_KQ_Button*>& buttons);
    void enableButtons(bool bEnable);

    void onMatchPoints();
    // Shows the trophy of the cup to which the player has turned among those on offer.
    void onCup(const ComponentMessageEvent& message);
    void onBack();
    // Asks whether the player is sure that he wants to cancel.
    void onCancel() { showOnly({_btnYes, _btnNo}); }
    void onYes();
    void onNo() { showOnly({_btnCancel}); }
    // Tells the screen to open the page on which the contest is introduced.
    void goToIntro();
    void onRefused();

    const Torvel1on1State::Contest _contest;
    const Torvel1on1Cups _cups;
    Ref<GUIText> _txtMatchPoint;
    Ref<GUIImage> _imgRewardBg;
    QList<Ref<GUIText>> _rewardLines;
    Ref<GUI_KQ_Button> _btnCancel;
    // The answers to the question whether he is sure.
    Ref<GUI_KQ_Button> _btnYes;
    Ref<GUI_KQ_Button> _btnNo;
    Way _way = Back;
    // The order that cancels the challenge or the search, or gives up the cup.
    PendingWrite _canceling;
    ScreenBus _screenBus;
};
