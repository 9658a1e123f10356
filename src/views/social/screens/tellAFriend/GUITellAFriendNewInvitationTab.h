#pragma once

#include "core/ui/elements/GUIElement.h"

// Invites somebody in one of two ways: by e-mail or with a link. The player first chooses the way, which has a page of
// its own.
class GUITellAFriendNewInvitationTab : public GUIElement {
public:
    using GUIElement::GUIElement;

protected:
    void build() override;

private:
    void addWayButton(double x, double y, double w, double h, const QString& sName, const QString& sIcon,
                      const QString& sLocaTitle, const QString& sLocaText,
                      void (GUITellAFriendNewInvitationTab::*onClick)());
    void showEmail();
    void showWeblink();
    template <class Way>
    Ref<GUIElement> makeWayPage(void (GUITellAFriendNewInvitationTab::*showOtherWay)());
    void showPage(const Ref<GUIElement>& page);

    // Where the ground of the two ways begins, below the introduction. The page of a way takes its place.
    double _yWays = 0;
    // The page on view: the choice between the two ways, or one of them.
    Ref<GUIElement> _page;
    // The pages of the two ways, made when they are first wanted. They keep what the player has typed.
    Ref<GUIElement> _email;
    Ref<GUIElement> _weblink;
};
