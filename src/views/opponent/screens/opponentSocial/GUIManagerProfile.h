#pragma once

#include "look/panels/GUI_KQ_Content.h"

class Data_account;
class GUIFlag;
class GUIImage;
class GUIOnlineStatus;
class GUIText;

// Shows who a manager is, and whether he is a friend of the player's, is ignored by him or was invited into the game.
class GUIManagerProfile : public GUI_KQ_Content {
public:
    using GUI_KQ_Content::GUI_KQ_Content;

    void setData(const Data_account& manager);

protected:
    void build() override;

private:
    void showRelation(const Data_account& manager);

    Ref<GUIOnlineStatus> _online;
    Ref<GUIText> _txtAlias;
    Ref<GUIText> _txtNickname;
    Ref<GUIImage> _imgRelation;
    Ref<GUIText> _txtRelation;
    Ref<GUIFlag> _flag;
};
