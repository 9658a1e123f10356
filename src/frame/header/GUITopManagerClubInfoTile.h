#pragma once

#include "look/controls/GUITile.h"

class Data_account_club;
class GUIAvatar;
class GUIImage;
class GUIText;

// One of a manager's clubs, with what waits there for him: news, or the club's end.
class GUITopManagerClubInfoTile : public GUITile {
public:
    using GUITile::GUITile;

    void setData(const Ref<Data_account_club>& data);
    const Ref<Data_account_club>& data() const { return _data; }

protected:
    void build() override;

private:
    void showBadge(const QString& sIcon, const QString& sText, Rgb nFill, Rgb nOutline);

    Ref<Data_account_club> _data;
    Ref<GUIAvatar> _avatar;
    Ref<GUIText> _txtName;
    Ref<GUIText> _txtLevel;
    Ref<KQSprite> _spBadge;
    Ref<GUIImage> _imgBadge;
    Ref<GUIText> _txtBadge;
};
