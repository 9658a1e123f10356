#pragma once

#include "look/panels/GUI_KQ_Window.h"

class DataVect;
class Data_club_quest;
class GUIImage;
class GUI_KQ_Button;

// Lets the mentor greet a new player and send him to his line-up. A manager of several clubs reads a page about that
// first.
class GUIWindowQuestPopupWelcome : public GUI_KQ_Window {
public:
    explicit GUIWindowQuestPopupWelcome(const Ref<Data_club_quest>& quest) : _quest(quest) {}

    // Takes the latest row of the greeting. If the player has read the first of two pages, the second one follows.
    void update(const Ref<Data_club_quest>& quest);
    // Whether the line-up shall open next. It does once the player has tapped the button of any page, even if he closes
    // the next page by its cross.
    bool bGotoFormation() const { return _bGotoFormation; }

protected:
    void constructed() override;
    void init() override;
    void build() override;
    void onClick(const ElementMouseEvent& event) override;

private:
    void buildPictures();
    void buildPage(const QString& sHeadline, const QString& sText, const QString& sButton, bool bHasPreview = false);
    void onShown();
    void onNext();
    // Tells the gateway that the player has read the page.
    void tellRead();
    void onTold();
    void onRefused(const Ref<DataVect>& reason);

    Ref<Data_club_quest> _quest;
    Ref<GUIImage> _mentor;
    Ref<GUIElement> _page;
    Ref<GUI_KQ_Button> _btnNext;
    bool _bGotoFormation = false;
    // Whether the player has left the page by the close button. Then the window closes also if the gateway refuses.
    bool _bIsClosing = false;
    // Whether the player has tapped the page away. The next row of the greeting then brings the second page.
    bool _bIsPageRead = false;
    bool _bIsLastPage = true;
};
