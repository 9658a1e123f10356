#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_account_club;
class GUIBlittedScrollPane;
class GUIOpponentClubElement;
class GUI_KQ_Button;

// A list of clubs from which the player chooses one, and a button for what shall happen with it.
// ElementEvent::ACTION_EVENT comes when he taps the button.
class GUIClubPicker : public GUIElement {
public:
    GUIClubPicker(Sprite* spParent, const QString& sLocaButton) : GUIElement(spParent), _sLocaButton(sLocaButton) {}

    // The button's share of the width; 0 gives it the usual width. Must be set before setSize().
    double nButtonPart = 0;
    // Whether each club shows if its manager is online. Must be set before setData().
    bool bDrawOnlineStatus = false;
    void setData(const QList<Ref<Data_account_club>>& clubs);
    const QList<Ref<Data_account_club>>& clubs() const { return _clubs; }
    // Dims a club, so that it can't be chosen.
    void lock(qsizetype nIndex);
    // Returns the chosen club; nullptr before the player has chosen.
    const Ref<Data_account_club>& chosen() const { return _chosen; }
    // Returns the element that holds the clubs. A note can stand there while there are none.
    GUIElement* list() const;

protected:
    void build() override;

private:
    // Returns the element of a club, and makes it if nobody has seen it yet.
    const Ref<GUIOpponentClubElement>& elementOf(qsizetype nIndex);
    void makeSeen();
    void choose(const Ref<GUIOpponentClubElement>& element);
    void onButton();

    const QString _sLocaButton;
    QList<Ref<Data_account_club>> _clubs;
    Ref<Data_account_club> _chosen;
    Ref<GUIBlittedScrollPane> _pane;
    // The clubs' elements; nullptr for those that the player has not scrolled to yet. A manager may share hundreds of
    // friends with him.
    std::vector<Ref<GUIOpponentClubElement>> _elements;
    Ref<GUI_KQ_Button> _button;
};
