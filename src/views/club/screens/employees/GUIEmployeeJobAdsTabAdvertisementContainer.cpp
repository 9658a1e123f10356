#include "views/club/screens/employees/GUIEmployeeJobAdsTabAdvertisementContainer.h"

#include "core/timer/RemoteServiceTime.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "elements/avatar/GUIAvatar.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/records/DataEmployee.h"
#include "game/rules/ServerDay.h"
#include "game/stores/DataStorage.h"

static constexpr double Margin = 20;

void GUIEmployeeJobAdsTabAdvertisementContainer::init()
{
    GUIInfoContainer::init();
    styleGUIInfoContainer()->bDrawZigZagTitleBG = true;
}

void GUIEmployeeJobAdsTabAdvertisementContainer::build()
{
    constexpr double TitleHeight = 50, Logo = 80, HeadlineY = 265, HeadlineHeight = 46;
    GUIInfoContainer::build();
    setLocaTitle(u"label_staffpaper"_s);
    KQSprite* const parent = getContainer();
    const double w = _width - 2 * Margin;
    _imgBG = make<GUIImage>(parent);
    _imgBG->styleGUIImage()->nTimeFadeIn = 0;
    _imgBG->setSize(_width, getContainerHeight());
    makeText(parent, {Margin, Margin / 2, w, TitleHeight}, colorText(0x707070).size(StyleGUIText::STD_XXL).center(),
             u"label_name_newspaper"_s)
        ->fitInto(TitleHeight);
    const double yDate = Margin / 2 + TitleHeight, hDate = 20;
    _txtNewspaperLocation = makeText(parent, {Margin, yDate, w / 2, hDate}, greyText().size(StyleGUIText::STD_XS));
    _txtNewspaperDate =
        makeText(parent, {Margin + w / 2, yDate, w / 2, hDate}, greyText().size(StyleGUIText::STD_XS).right());
    _avatarClub = make<GUIAvatar>(parent);
    _avatarClub->setSize(Logo, Logo);
    _avatarClub->move(2 * Margin, 110);
    _txtNewspaperHeadline = makeText(parent, {Margin, HeadlineY, w, HeadlineHeight}, greyText().large().wrapped(2));
}

void GUIEmployeeJobAdsTabAdvertisementContainer::setData(const Ref<Data_employee_job_ads>& ad)
{
    const Data_club& club = *DataStorage::dataClub();
    _imgBG->loadImage(ad ? u"employee/staff_jobad_active.swf"_s : u"employee/staff_jobad_none.swf"_s);
    _txtNewspaperLocation->setText(DataStorage::dataConfigEmployee()->jobads_random_city);
    _txtNewspaperDate->setText(ServerDay::text(ad ? ad->stamp : qint64(RemoteServiceTime::getInstance()->getTime())));
    _avatarClub->bIsVisible(ad);
    if (ad) {
        _avatarClub->setData(club.dataAvatar);
        // The paper prints the crest in grey.
        constexpr double R = 0.2225, G = 0.7169, B = 0.0606;
        _avatarClub->filters({ColorMatrixFilter{{R, G, B, 0, 0, R, G, B, 0, 0, R, G, B, 0, 0, 0, 0, 0, 1, 0}}});
        _txtNewspaperHeadline->setLocaText(
            u"label_headline_newspaper"_s,
            Value::record({{u"clubname"_s, club.name},
                           {u"employee"_s, GLocale::getLang(u"label_staff_"_s + ad->employee_type_name)}}));
    } else
        _txtNewspaperHeadline->setLocaText(u"label_headline_newspaper_alt"_s);
    _txtNewspaperHeadline->fitInto(_txtNewspaperHeadline->height());
}
