#pragma once

#include "core/types/LineStyleDescriptor.h"
#include "core/ui/elements/GUIElement.h"

class Data;
class Data_v_player_master;
class GUIImage;
class GUIText;
class LayeredPicture;
class PlayerWatch;
class Shape;

class StyleGUIJersey : public Object {
public:
    // Whether the jersey follows the footballer's changes. If not, the owner tells it of them.
    bool bChangeOnNotifications = true;
    // Whether a folded corner shows the position for which the footballer trains.
    bool bShowCorner = true;
    // Whether the jersey is in a line-up, where cards are shown only if they bar the footballer.
    bool bOnFormationScr = false;
    // The colours of the roles: captain, and who takes the corners, free kicks and penalties.
    Rgb colorCaptain = 0xFFFF00;
    Rgb colorCorner = 0x00DDDD;
    Rgb colorFreekick = 0xFF8000;
    Rgb colorPenalty = 0xFF0000;
    LineStyleDescriptor lineStyleDescrOutline = {1, 0x404040, 1};
};

// The small shirt that stands for a footballer. Its colour tells his position, and on it stand his number or his
// strength, and marks for his roles in the line-up. One icon shows what matters most now: a card, an injury or his
// training for a job at the club. An eye tells that a youth player is observed.
class GUIJersey : public GUIElement {
public:
    enum Info { NUMBER, STRENGTH };

    using GUIElement::GUIElement;

    // Sets the width or the height; the other one follows. Without either the jersey is 40 wide.
    void setSize(double w = Unset, double h = Unset) override;

    // Shows a footballer with his number, and WithStatus also with the icon for his state. Only cards that count in
    // matches of sMatchType are shown.
    static constexpr bool WithStatus = true;
    void setData(const Ref<Data_v_player_master>& dataPlayer, bool bSetPlayerStatus = true,
                 const QString& sMatchType = {});
    // Shows a grey jersey, which is nobody's.
    void clear();
    const Ref<Data_v_player_master>& dataPlayer() const { return _dataPlayer; }
    // Shows the position for which the footballer trains, if it is not his own.
    void setTrainingPosition(const QString& sTrainingPos);
    // Marks the footballer as captain, and as the one who takes the corners, free kicks or penalties.
    void setRoles(bool bCaptain, bool bCorner, bool bFreekick, bool bPenalty);

    // Chooses what the jersey shows: the number, or a strength. Without nStrength that is the last one that was set.
    // With bColor it is green if it is above the footballer's usual strength, and red if it is below.
    void setCurrentInfo(Info info, double nStrength = Unset, bool bColor = true);

    const Ref<GUIImage>& icon() const { return _icon; }
    const Ref<GUIText>& txtNumber() const { return _txtNumber; }
    const Ref<StyleGUIJersey>& styleGUIJersey() const { return _styleGUIJersey; }

protected:
    void init() override;
    void build() override;

private:
    void onPlayer(const Ref<Data>& player);
    void setPlayerStatus();
    void showEye();
    QString statusIcon() const;
    // Adds a mark whose circle stands a little off the icon's middle, as the icon looks best.
    void addRole(const QString& sIcon, Rgb nColor, const QPointF& place, const QPointF& circleOffset);

    Ref<StyleGUIJersey> _styleGUIJersey = make<StyleGUIJersey>();
    Ref<Data_v_player_master> _dataPlayer;
    bool _bSetPlayerStatus = true;
    QString _sMatchType;
    Info _info = NUMBER;
    double _nStrength = 0;

    Ref<LayeredPicture> _shirt;
    Ref<GUIText> _txtNumber;
    Ref<KQSprite> _spRoles;
    Ref<GUIImage> _icon;
    Ref<PlayerWatch> _watch;
};
