#pragma once

#include "look/panels/GUIInfoContainer.h"

class Data_employee_job_ads;
class GUIAvatar;
class GUIImage;

// The page of the newspaper with the club's advertisement, or without one.
class GUIEmployeeJobAdsTabAdvertisementContainer : public GUIInfoContainer {
public:
    using GUIInfoContainer::GUIInfoContainer;

    // Shows the advertisement; nullptr for none.
    void setData(const Ref<Data_employee_job_ads>& ad);

protected:
    void init() override;
    void build() override;

private:
    Ref<GUIImage> _imgBG;
    Ref<GUIText> _txtNewspaperLocation;
    Ref<GUIText> _txtNewspaperDate;
    Ref<GUIText> _txtNewspaperHeadline;
    Ref<GUIAvatar> _avatarClub;
};
