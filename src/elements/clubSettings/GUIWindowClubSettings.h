#pragma once

#include "core/remoteservice/PendingWrite.h"
#include "look/panels/GUI_KQ_Window.h"

class Data_club;
class Data_v_avatar;
class GUIAvatarDesigner;
class GUIClubColors;
class GUIClubName;
class GUI_KQ_TabSheet;

// Here the manager renames his club, picks his nickname, and designs the club's logo:
//
//     make<GUIWindowClubSettings>();
//
// Names are written at once, from their tab. Logo and colours are written when the window is closed by its button
// below; the cross leaves them as they were.
class GUIWindowClubSettings : public GUI_KQ_Window {
public:
    enum Tab { Name, Logo, Colors };

    explicit GUIWindowClubSettings(Tab firstTab = Name) : _firstTab(firstTab) {}

protected:
    void constructed() override;
    void build() override;
    void onClick(const ElementMouseEvent& event) override;

private:
    void onTab();
    void confirm();
    // Takes over what the player has changed of the logo on another phone since the window was opened.
    void takeOverFromOtherPhone();
    // Whether a picture is chosen and not sent yet.
    bool bHasPicture() const;
    // Whether the chosen logo differs from the club's.
    bool bLogoDiffers() const;
    void writeLogo();
    void onLogoRefused();
    void upload();
    void onUploaded();

    const Tab _firstTab;
    // The club as the tabs for logo and colours edit it together.
    Ref<Data_club> _dataClub;
    // The logo when the window was opened, or when the player has last confirmed.
    Ref<Data_v_avatar> _logoBefore;
    Ref<GUI_KQ_TabSheet> _tabs;
    // The tabs' contents, each made when its tab is first shown.
    Ref<GUIClubName> _clubName;
    Ref<GUIAvatarDesigner> _avatarDesigner;
    Ref<GUIClubColors> _clubColors;
    PendingWrite _rpcLogo;
};
