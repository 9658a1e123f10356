#include "elements/clubSettings/GUIWindowClubSettings.h"

#include "core/events/ElementMouseEvent.h"
#include "core/ui/controls/GUIButton.h"
#include "elements/clubSettings/DesignerPages.h"
#include "elements/clubSettings/GUIAvatarDesigner.h"
#include "elements/clubSettings/GUIClubColors.h"
#include "elements/clubSettings/GUIClubName.h"
#include "game/gateway/ClubGateway.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/stores/DataStorage.h"
#include "look/panels/GUI_KQ_TabSheet.h"

void GUIWindowClubSettings::constructed()
{
    GUI_KQ_Window::constructed();
    styleGUIWindow()->bIsModal = true;
    setSize(DESIGNER_WINDOW_WIDTH, DESIGNER_WINDOW_HEIGHT);
}

void GUIWindowClubSettings::build()
{
    GUI_KQ_Window::build();
    _dataClub = as<Data_club>(DataStorage::dataClub()->clone());
    _logoBefore = as<Data_v_avatar>(_dataClub->dataAvatar->clone());
    setLocaTitle(u"label_clubmaintenance_caps"_s);
    _tabs = makeDesignerTabs(this, {u"label_clubname_caps"_s, u"label_logo_caps"_s, u"label_clubcolors_caps"_s});
    _tabs->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIWindowClubSettings::onTab});
    _tabs->select(Name, GUITabSheet::AtOnce);
}

void GUIWindowClubSettings::onTab()
{
    const int nTab = _tabs->nCurrentTabIndex();
    // Logo and colours are shown anew each time, since either tab changes what the other one shows. The tab for the
    // names keeps what the player has typed there.
    if (nTab == Name && !_clubName) {
        _clubName = makeDesigner<GUIClubName>(_tabs);
        _clubName->setData(_dataClub);
    } else if (nTab == Logo) {
        if (!_avatarDesigner)
            _avatarDesigner = makeDesigner<GUIAvatarDesigner>(_tabs);
        _avatarDesigner->setData(_dataClub);
    } else if (nTab == Colors) {
        if (!_clubColors)
            _clubColors = makeDesigner<GUIClubColors>(_tabs);
        _clubColors->setData(_dataClub);
    }
    nameButton();
}

// Names the window's button after what it does. On the tab for the names, which have buttons of their own, it only
// closes the window, unless a new logo waits to be saved.
void GUIWindowClubSettings::nameButton()
{
    const bool bSaves = _tabs->nCurrentTabIndex() != Name || bHasPicture() || bLogoDiffers();
    btnOk()->setLocaLabel(bSaves ? u"label_ok_caps"_s : u"label_close_caps"_s);
}

void GUIWindowClubSettings::onClick(const ElementMouseEvent& event)
{
    if (event.element() == btnOk())
        confirm();
    else
        close();
}

void GUIWindowClubSettings::confirm()
{
    disable();
    // While a picture of the player's own is still to be uploaded, the club keeps the logo that it has, whatever
    // designs he has tried on.
    if (bHasPicture())
        keepDesignOfLogo();
    if (bLogoDiffers())
        writeLogo();
    else
        uploadAndClose();
}

void GUIWindowClubSettings::keepDesignOfLogo()
{
    Data_v_avatar& chosen = *_dataClub->dataAvatar;
    chosen.standard_logo_active = _logoBefore->standard_logo_active;
    chosen.v_logo_type_id = _logoBefore->v_logo_type_id;
    chosen.v_logo_filename = _logoBefore->v_logo_filename;
}

bool GUIWindowClubSettings::bHasPicture() const { return _avatarDesigner && _avatarDesigner->checkUploadNeeded(); }

bool GUIWindowClubSettings::bLogoDiffers() const
{
    const Data_v_avatar &chosen = *_dataClub->dataAvatar, &before = *_logoBefore;
    return chosen.v_logo_type_id != before.v_logo_type_id ||
           chosen.standard_logo_active != before.standard_logo_active || chosen.v_logo_color1 != before.v_logo_color1 ||
           chosen.v_logo_color2 != before.v_logo_color2;
}

void GUIWindowClubSettings::writeLogo()
{
    _rpcLogo.start(ClubGateway::setLogo(*_dataClub->dataAvatar), {this, &GUIWindowClubSettings::uploadAndClose},
                   {this, &GUIWindowClubSettings::onLogoRefused}, u"change_club_logo_colors"_s);
}

void GUIWindowClubSettings::onLogoRefused() { enable(); }

void GUIWindowClubSettings::uploadAndClose()
{
    if (!bHasPicture())
        return close();
    startWaiting();
    _avatarDesigner->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUIWindowClubSettings::onUploaded});
    _avatarDesigner->addEventListener(ElementEvent::ERROR_EVENT, {this, &GUIWindowClubSettings::onUploaded});
    _avatarDesigner->triggerUpload();
}

// Called when the upload has ended, also after a failure. The picture may have arrived all the same, so the news are
// asked for in both cases.
void GUIWindowClubSettings::onUploaded()
{
    close();
    NotificationSystem::getInstance()->forceTick();
}
