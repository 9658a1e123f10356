#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_account_club;
class GUIBlittedScrollPane;
class GUIOpponentClubElement;
class GUI_KQ_Button;

// A list of clubs, one of which can be chosen, and a button for what shall happen with it. ElementEvent::ACTION_EVENT
// tells of its tap.
class GUIClubPicker : public GUIElement {
public:
    GUIClubPicker(Sprite* spParent, const QString& sLocaButton) : GUIElement(spParent), _sLocaButton(sLocaButton) {}

    // Whether each club shows if its manager is online. Counts only before setData().
    bool bDrawOnlineStatus = false;
    void setData(const QList<Ref<Data_account_club>>& clubs);
    const QList<Ref<Data_account_club>>& clubs() const { return _clubs; }
    // Keeps a club from being chosen. It is shown all the same.
    void lock(qsizetype nIndex);
    // Returns the chosen club; nullptr before the player has chosen.
    const Ref<Data_account_club>& chosen() const { return _chosen; }
    // Returns the element in which the clubs lie, for a text that stands in their place.
    GUIElement* list() const;

protected:
    void build() override;

private:
    void choose(const Ref<GUIOpponentClubElement>& element);
    void onButton();

    const QString _sLocaButton;
    QList<Ref<Data_account_club>> _clubs;
    Ref<Data_account_club> _chosen;
    Ref<GUIBlittedScrollPane> _pane;
    std::vector<Ref<GUIOpponentClubElement>> _elements;
    Ref<GUI_KQ_Button> _button;
};
