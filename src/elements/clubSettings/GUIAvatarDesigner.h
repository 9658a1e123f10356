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

// Here the manager chooses his club's logo: one of the game's designs, some of which he has to earn, or a picture of
// his own. His choice is written into the row that setData() has set. A picture is sent by triggerUpload(), whose end
// is told by ElementEvent::COMPLETE_EVENT or ERROR_EVENT.
class GUIAvatarDesigner : public GUIElement {
public:
    using GUIElement::GUIElement;

    void setData(const Ref<Data_club>& dataClub);
    const Ref<Data_club>& dataClub() const { return _dataClub; }
    // Returns the chosen design, or one without an id for a picture; nullptr while no known design is chosen.
    const Ref<Data_logo_type>& dataLogoCurrent() const { return _dataLogoCurrent; }

    bool checkUploadNeeded() const;
    void triggerUpload();

protected:
    void build() override;
    void onDestroy() override;

private:
    void buildPreview(double x, double nWidth, double nHeight);
    void loadDesigns();
    void onDesigns(const Ref<DataVect>& rows);
    void onDesign();
    void choosePicture();
    void chooseDesign(const Ref<Data_logo_type>& row);
    void onUploadEnd(const ElementEvent& event);

    Ref<Data_club> _dataClub;
    // The row of the tile that stands for a picture of the manager's own.
    Ref<Data_logo_type> _dataPremium;
    Ref<Data_logo_type> _dataLogoCurrent;
    // The node of all parts, which is hidden until the designs have arrived.
    Ref<KQSprite> _spParts;
    Ref<GUIInfoContainer> _contList;
    Ref<GUIDesignList> _designs;
    Ref<GUILogoPreview> _preview;
    Ref<GUICustomAvatarUpload> _upload;
    Ref<GUIDesignLockBar> _lockBar;
    PanelRead _designsRead{this};
};
