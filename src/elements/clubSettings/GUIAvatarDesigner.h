#pragma once

#include "core/ui/elements/GUIElement.h"
#include "look/controls/PanelRead.h"

class Data_club;
class Data_logo_type;
class ElementEvent;
class GUICustomAvatarUpload;
class GUIDesignList;
class GUIDesignLockBar;
class GUIInfoContainer;
class GUILogoPreview;

// Here the player chooses his club's logo: one of the game's designs, or a picture of his own. A locked design must be
// earned first. The choice is written into the club's record, which setData() sets; the owner saves it.
class GUIAvatarDesigner : public GUIElement {
public:
    using GUIElement::GUIElement;

    void setData(const Ref<Data_club>& dataClub);
    const Ref<Data_club>& dataClub() const { return _dataClub; }
    // Returns the chosen design. A picture counts as a design without an id. nullptr stands for no choice: the designs
    // have not come yet, or the club's is not among them.
    const Ref<Data_logo_type>& dataLogoCurrent() const { return _dataLogoCurrent; }

    // Whether a picture is chosen that has not been sent yet.
    bool checkUploadNeeded() const;
    // Sends the picture. ElementEvent::COMPLETE_EVENT or ERROR_EVENT tells that this has ended.
    void triggerUpload();

protected:
    void build() override;
    void onDestroy() override;

private:
    void buildPreview(double x, double nWidth, double nHeight);
    void loadDesigns();
    void onDesignsRead(const Ref<DataVect>& rows);
    // Adds the first tile of the list, which stands for a picture of the player's own.
    void addPictureTile(bool bIsOnlyTile);
    void addDesignTile(const Ref<Data_logo_type>& design, bool bIsLast);
    void onTileSelected();
    void choosePicture();
    void chooseDesign(const Ref<Data_logo_type>& row);
    void onUploadEnd(const ElementEvent& event);

    Ref<Data_club> _dataClub;
    // The record behind the tile for a picture of the player's own.
    Ref<Data_logo_type> _ownPicture;
    Ref<Data_logo_type> _dataLogoCurrent;
    // The node in which all parts hang. It is hidden until the designs have come.
    Ref<KQSprite> _spParts;
    Ref<GUIInfoContainer> _contList;
    Ref<GUIDesignList> _designs;
    Ref<GUILogoPreview> _preview;
    Ref<GUICustomAvatarUpload> _upload;
    Ref<GUIDesignLockBar> _lockBar;
    PanelRead _designsRead{this};
};
