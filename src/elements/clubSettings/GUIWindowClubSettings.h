#pragma once

#include "core/remoteservice/PendingWrite.h"
#include "look/panels/GUI_KQ_Window.h"

class Data_club;
class Data_v_avatar;
class GUIAvatarDesigner;
class GUIClubColors;
class GUIClubName;
class GUI_KQ_TabSheet;

// The window in which the player renames his club, picks his nickname, and designs the club's logo:
//
//     make<GUIWindowClubSettings>();
//
// The tab for the names has buttons that save them at once. A new name that the player has typed, but not saved, stands
// there again next time. Logo and colours are saved when the player closes the window by its button. If he closes it by
// the cross, they stay as they were.
class GUIWindowClubSettings : public GUI_KQ_Window {
protected:
    void constructed() override;
    void build() override;
    void onClick(const ElementMouseEvent& event) override;

private:
    enum Tab { Name, Logo, Colors };

    void onTab();
    void nameButton();
    // Saves what was changed, and closes the window. A picture is sent last, since it becomes the club's logo as soon
    // as it arrives.
    void confirm();
    // Whether the player has chosen a picture of his own as the logo, and it has not been sent yet.
    bool bHasPicture() const;
    // Drops the design that the player has chosen for the logo, but not its colours.
    void keepDesignOfLogo();
    // Whether the player has changed the logo in this window. What he changes on another phone does not count.
    bool bLogoDiffers() const;
    void writeLogo();
    void onLogoRefused();
    // Sends the chosen picture, if there is one, and closes the window.
    void uploadAndClose();
    void onUploaded();

    // A copy of the club, in which the tabs for logo and colours make their changes.
    Ref<Data_club> _dataClub;
    // The club's logo, as it was when the window was opened.
    Ref<Data_v_avatar> _logoBefore;
    Ref<GUI_KQ_TabSheet> _tabs;
    // What is in the tabs. Each is nullptr until its tab is shown for the first time.
    Ref<GUIClubName> _clubName;
    Ref<GUIAvatarDesigner> _avatarDesigner;
    Ref<GUIClubColors> _clubColors;
    PendingWrite _rpcLogo;
};
