#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_v_avatar;
class GUIImage;
class GameNotificationEventClub;
class LayeredPicture;

// A club's emblem: one of the game's designs in two colours, or the picture that its manager has uploaded. A tap can
// lead to the club. The emblem of the own club follows every change.
class GUIAvatar : public GUIElement {
public:
    // The milliseconds between two tries to load an uploaded picture, which the media host may get only after a while.
    static constexpr quint32 AVATAR_RELOAD_INTERVAL = 60000;
    // How often the emblem tries to load such a picture.
    static constexpr int AVATAR_RELOAD_TRIES = 3;

    using GUIElement::GUIElement;

    // Shows a club's emblem. With bForceStandardLogo it shows the design, even if the club has uploaded a picture.
    void setData(const Ref<Data_v_avatar>& dataAvatar, bool bForceStandardLogo = false);
    const Ref<Data_v_avatar>& dataAvatar() const { return _dataAvatar; }
    // Shows a "?" for a club that nobody knows yet.
    void showQuestionMark();

    // Returns the address of the picture that a club has uploaded.
    static QString customLogo(const Data_v_avatar& dataAvatar);

    // Sets whether a tap leads to the club.
    void bHasJumpLink(bool bHasJumpLink);
    // Returns the topmost layer. It shows the shadow of a design, or the whole uploaded picture.
    const Ref<GUIImage>& imgShadow() const;

protected:
    void build() override;
    void onDestroy() override;

private:
    bool isNobodys() const;
    // Whether the emblem is one of the game's designs, and not an uploaded picture.
    bool isDesign() const;
    void clear();
    void showDesign();
    void showCustomLogo();
    void loadCustomLogo();
    void onLoaded();
    void onFailed();
    void onRetry();
    void stopAwaitingPicture();
    bool canBeVisited() const;
    void updateJumpLink();
    void onClub(const GameNotificationEventClub& event);
    void onClick();

    Ref<Data_v_avatar> _dataAvatar;
    Ref<LayeredPicture> _picture;
    bool _bForceStandardLogo = false;
    bool _bHasJumpLink = false;
    // How often the uploaded picture could not be loaded.
    int _nFailed = 0;
};
