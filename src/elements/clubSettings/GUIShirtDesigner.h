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

// Designs the shirt that the club wears at home, or the one that it wears away. The choice is written into a copy of
// the club, dataClub(), which the window compares and saves. ElementEvent::CHANGE_EVENT tells of another design, and
// COMPLETE_EVENT or ERROR_EVENT whether the designs have come.
class GUIShirtDesigner : public GUIElement {
public:
    static constexpr Literal HOME = u"home";
    static constexpr Literal AWAY = u"away";

    // One of a club's two shirts: its design, its ground colour, and the colour of its pattern.
    struct Shirt {
        QString sPicUrl;
        qint64 nColor1;
        qint64 nColor2;

        bool operator==(const Shirt&) const = default;
    };
    static Shirt shirtOf(const Data_club& club, bool bHome);

    using GUIElement::GUIElement;

    // Chooses the home or the away shirt. Must be called before setSize().
    void sClassification(const QString& sSide) { _bHome = sSide != AWAY; }

    const Ref<Data_club>& dataClub() const { return _dataClub; }
    // Returns the chosen design, also if it is locked; nullptr while the designs are unknown, or if it is not among
    // them.
    const Ref<Data_jersey_type>& dataJerseyCurrent() const { return _dataJerseyCurrent; }
    // Returns the design that the club wears; nullptr likewise.
    const Ref<Data_jersey_type>& dataJerseyInitial() const { return _dataJerseyInitial; }

    // Takes over what the player has changed of the shirt on another phone since the designer was opened.
    void takeOverFromOtherPhone();

    // Shows the page with the designs. Asks for them again if they did not come.
    void showDesigns();
    bool bHasDesigns() const { return _designs; }

protected:
    void init() override;
    void build() override;

private:
    enum Page { Design, Color1, Color2 };

    void buildPreview(double nBottom);
    QRectF pageArea() const;
    void setShirt(const Shirt& shirt);
    void drawPreview();

    void onPage();
    // Asks for the designs to choose from, and shows them when they arrive.
    void getJerseys();
    void onGetJerseys(const Ref<DataVect>& rows);
    void onJerseysRefused();
    void onDesignChange();
    // Returns the design with that picture; nullptr for one that the game lacks.
    Ref<Data_jersey_type> typeOf(const QString& sPicUrl) const;
    void showDesign();
    void onColorChange(const ElementEvent& event);
    void onClubColors();
    void applyColors(qint64 nColor1, qint64 nColor2);

    bool _bHome = true;
    Ref<Data_club> _dataClub;
    // The shirt when the designer was opened, or when the player has last confirmed.
    Shirt _before = {};
    QList<Ref<Data_jersey_type>> _types;
    Ref<Data_jersey_type> _dataJerseyCurrent;
    Ref<Data_jersey_type> _dataJerseyInitial;
    // The shirt's colours before the club's took their place.
    Shirt _savedColors = {};

    Ref<GUI_KQ_TabSheet> _pages;
    Ref<GUIInfoContainer> _designPage;
    Ref<GUIDesignPreview> _preview;
    Ref<GUIShirt> _shirt;
    Ref<GUICheckBox> _cbClubColors;
    Ref<GUIDesignLockBar> _lockBar;
    // The pages' contents, each made when its page is first shown.
    Ref<GUIDesignList> _designs;
    PanelRead _designsRead;
    Ref<GUIColorPicker> _pickers[2];
};
