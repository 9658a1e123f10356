#pragma once

#include "core/ui/elements/GUIElement.h"

// Invites somebody, by e-mail or with a link.
class GUITellAFriendNewInvitationTab : public GUIElement {
public:
    using GUIElement::GUIElement;

protected:
    void build() override;

private:
    void addWay(double x, double y, double w, double h, const QString& sName, const QString& sIcon,
                const QString& sLocaTitle, const QString& sLocaText, void (GUITellAFriendNewInvitationTab::*onClick)());
    void showEmail();
    void showWeblink();
    template <class Way>
    Ref<GUIElement> makeWay(void (GUITellAFriendNewInvitationTab::*onReturn)());
    void showPage(const Ref<GUIElement>& page);

    // The choice of a way, or the way that was chosen.
    Ref<GUIElement> _page;
    // The pages as the player has left them.
    Ref<GUIElement> _email;
    Ref<GUIElement> _weblink;
};
