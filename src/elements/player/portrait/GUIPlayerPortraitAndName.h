#pragma once

#include "look/panels/GUI_KQ_Content.h"

class Data_v_player_base;
class GUIPlayerPortrait;
class GUIText;
class GameNotificationEventClub;

// A card with a footballer's portrait and name. Without a footballer it shows the shirt of the player's club.
class GUIPlayerPortraitAndName : public GUI_KQ_Content {
public:
    explicit GUIPlayerPortraitAndName(Sprite* spParent) : GUI_KQ_Content(spParent, BuildAtOnce) {}

    // Shows the footballer in the shirt of the player's club, as if he played there already. With bInHisShirt he wears
    // that of his present club.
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
    Ref<GUIText> _txtName;
    Ref<Data_v_player_base> _dataPlayer;
    bool _bWearsHisShirt = false;
};
