#pragma once

#include "look/panels/GUI_KQ_Window.h"

class GUITextHtml;
class TextLinkEvent;

// Shows what there is to win for those who invite friends, and by which rules.
class GUITellAFriendWindowLotteryNotice : public GUI_KQ_Window {
public:
    GUITellAFriendWindowLotteryNotice() = default;

protected:
    void constructed() override;
    void init() override;
    void build() override;

private:
    // Adds a text with a link. The link takes the place of the text's variable and opens a page of BuildSettings.
    Ref<GUITextHtml> addText(double y, const QString& sLocaId, const QString& sVariable, const QString& sLocaLink,
                             const QString& sPage);
    void onLink(const TextLinkEvent& event);
};
