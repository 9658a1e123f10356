#pragma once

#include "core/message/ScreenBus.h"
#include "game/rules/Torvel1on1State.h"
#include "look/panels/GUIInfoContainer.h"

class GUIAvatar;
class GUI_KQ_Button;

// A panel of the one-on-ones' introduction, for one contest: the single match, or a cup. It shows the match that is
// going on or was the last, and until there is one, what the contest is about. A button leads into the contest.
class GUITorvel1on1GameType : public GUIInfoContainer {
public:
    // Makes the panel of the single match or of the cup. With bSpecial it is the special cup, which has a screen of its
    // own.
    GUITorvel1on1GameType(Sprite* spParent, Torvel1on1State::Contest contest, bool bSpecial = false);

protected:
    void init() override;
    void build() override;

private:
    void refresh();
    // Whether the last match is to be shown, since nothing is going on.
    bool showsLastMatch() const;
    // Shows what the contest is about.
    void showDescription();
    // Shows the contest's name, in the middle of the panel.
    void showHeadline(bool bWithIcon);
    // Shows what is going on in the contest, or with bPrevious the last match.
    void showMatch(bool bPrevious);
    void showButtons(bool bPrevious);
    // Returns the label of the button that leads into the contest.
    QString chooseLabel(bool bPrevious) const;
    // Adds a button at the bottom. nMiddle says where its middle is, as a share of the panel's width.
    Ref<GUI_KQ_Button> addButton(const QString& sName, double nMiddle, const QString& sLocaLabel,
                                 void (GUITorvel1on1GameType::*onClick)());
    // Whether this is the panel of the standard cup while a special one is played, or the other way round. Then the
    // button leads to the cup that is played.
    bool isOtherCupRunning() const;
    // Returns the contest's name in messages.
    QString sType() const;

    void onChoose();
    void onDetails();

    const Torvel1on1State::Contest _contest;
    const bool _bSpecial;
    // The own club's logo on the picture; only a single match has it.
    Ref<GUIAvatar> _avatar;
    // The element with everything that depends on the state.
    Ref<GUIElement> _body;
    // The rows from which the body was made, as a text that can be compared.
    QString _sShown;
    ScreenBus _screenBus;
};
