#pragma once

#include "look/panels/GUI_KQ_Content.h"

class Data_v_player_base;
class GUIImage;
class GUIPlayerPortrait;
class GUIText;
class GameNotificationEventClub;

// A card with a footballer's portrait and name. Without a footballer it shows a silhouette.
class GUIPlayerPortraitAndName : public GUI_KQ_Content {
public:
    explicit GUIPlayerPortraitAndName(Sprite* spParent) : GUI_KQ_Content(spParent, BuildAtOnce) {}

    // Shows the footballer. With bInHisShirt he wears the shirt of his own club, else that of the player's club.
    void setData(const Ref<Data_v_player_base>& dataPlayer, bool bInHisShirt = false);
    // Shows other words in place of the name, such as "loan player" where nobody is known yet.
    void setName(const QString& sPlayerName);

protected:
    void init() override;
    void build() override;

private:
    void onClub(const GameNotificationEventClub& event);
    void showShirt();

    Ref<GUIPlayerPortrait> _portrait;
    Ref<GUIImage> _imgNobody;
    Ref<GUIText> _txtName;
    Ref<Data_v_player_base> _dataPlayer;
    // Whether the shirt is that of the footballer's club, and not that of the player's own one.
    bool _bWearsHisShirt = false;
};
