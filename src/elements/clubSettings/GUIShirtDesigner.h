#pragma once

#include "look/controls/PanelRead.h"

class Data_club;
class Data_jersey_type;
class ElementEvent;
class GUIAvatar;
class GUICheckBox;
class GUIColorPicker;
class GUIDesignList;
class GUIDesignLockBar;
class GUIDesignPreview;
class GUIShirt;
class GUIInfoContainer;
class GUI_KQ_TabSheet;

// Here the player designs the shirt that his club wears at home, or the one that it wears away. A shirt is one of the
// gateway's designs in two colours. The choice is written into a copy of the club, dataClub(), and GUIWindowShirt saves
// it. What the designer tells:
//
//     another design is chosen        ElementEvent::CHANGE_EVENT
//     the designs have come           ElementEvent::COMPLETE_EVENT
//     the gateway has refused them    ElementEvent::ERROR_EVENT
class GUIShirtDesigner : public GUIElement {
public:
    static constexpr Literal HOME = u"home";
    static constexpr Literal AWAY = u"away";

    // One of a club's two shirts: the path of its design, the colour of its ground, and that of its pattern.
    struct Shirt {
        QString sPicUrl;
        qint64 nColor1;
        qint64 nColor2;

        bool operator==(const Shirt&) const = default;
    };
    static Shirt shirtOf(const Data_club& club, bool bHome);

    using GUIElement::GUIElement;

    // Says which shirt is designed: HOME or AWAY. Must be called before setSize().
    void sClassification(const QString& sSide) { _bHome = sSide != AWAY; }

    const Ref<Data_club>& dataClub() const { return _dataClub; }
    // Return the chosen design, and the one that the club wears. The chosen one may be locked. nullptr stands for a
    // design that is not in the list. Both are nullptr until the list has come.
    const Ref<Data_jersey_type>& dataJerseyCurrent() const { return _dataJerseyCurrent; }
    const Ref<Data_jersey_type>& dataJerseyInitial() const { return _dataJerseyInitial; }

    // Whether the player has changed the shirt here since it was last saved. What he changes on another phone does not
    // count.
    bool bIsChanged() const { return designedShirt() != _clubsShirt; }
    // Notes that the club now wears the shirt, with this design.
    void onSaved(const Ref<Data_jersey_type>& design);

    // Shows the page with the designs, and asks for them if they are not there.
    void showDesigns();
    bool bHasDesigns() const { return _designs; }

protected:
    void init() override;
    void build() override;

private:
    enum Page { Design, Color1, Color2 };

    void buildPreview(double nBottom);
    // Returns where the content is on each page.
    QRectF pageArea() const;
    // Returns the shirt as the player has designed it so far.
    Shirt designedShirt() const { return shirtOf(*_dataClub, _bHome); }
    void setShirt(const Shirt& shirt);
    void drawPreview();

    // Fills the page that was chosen, by the player or by the designer itself.
    void onPage();
    // Asks for the designs to choose from, and shows them when they arrive.
    void getJerseys();
    void onGetJerseys(const Ref<DataVect>& rows);
    void addDesign(const Ref<Data_jersey_type>& design);
    void onJerseysRefused();
    void onDesignChange();
    // Returns the design with that path, or nullptr.
    Ref<Data_jersey_type> designOf(const QString& sPicUrl) const;
    // Chooses the design that the club wears, if it is in the list.
    void chooseClubsDesign();
    // Shows the number of the chosen design, and what the player must achieve for it if it is locked. Sends
    // CHANGE_EVENT.
    void showDesign();
    void onColorChange(const ElementEvent& event);
    void onClubColors();
    void applyColors(qint64 nColor1, qint64 nColor2);
    // Lets the pickers show the colours of the shirt.
    void showColors();

    bool _bHome = true;
    Ref<Data_club> _dataClub;
    // The shirt as it was when the designer was built, or as it was last saved here.
    Shirt _clubsShirt = {};
    // The designs to choose from.
    QList<Ref<Data_jersey_type>> _types;
    Ref<Data_jersey_type> _dataJerseyCurrent;
    Ref<Data_jersey_type> _dataJerseyInitial;
    // The shirt as it was when the player ticked the box for the club's colours. Without the tick its own ones come
    // back.
    Shirt _beforeClubColors = {};

    Ref<GUI_KQ_TabSheet> _pages;
    Ref<GUIInfoContainer> _designPage;
    Ref<GUIDesignPreview> _preview;
    Ref<GUIShirt> _shirt;
    Ref<GUICheckBox> _cbClubColors;
    Ref<GUIDesignLockBar> _lockBar;
    // The list of designs and the colour pickers. Each is nullptr until its page is shown for the first time.
    Ref<GUIDesignList> _designs;
    PanelRead _designsRead;
    Ref<GUIColorPicker> _pickers[2];
};
