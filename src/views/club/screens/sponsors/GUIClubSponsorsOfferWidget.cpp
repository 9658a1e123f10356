#include "views/club/screens/sponsors/GUIClubSponsorsOfferWidget.h"

#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "game/records/DataFinance.h"
#include "views/club/screens/sponsors/GUISponsorTerms.h"

void GUIClubSponsorsOfferWidget::init()
{
    constexpr double Line = 3;
    GUITile::init();
    // The selected offer differs from the others by its outline only.
    styleGUITile()->colorGradDescrSelected = styleGUITile()->colorGradDescrSelectable;
    styleGUITile()->lineStyleDescrSelected = {Line, UtilsColor::COLOR_SELECTION_MARK};
}

void GUIClubSponsorsOfferWidget::build()
{
    constexpr double Margin = 14, LogoWidth = 128, LogoHeight = 77, NameHeight = 18;
    GUITile::build();
    _imgLogo = make<GUIImage>(getContent());
    _imgLogo->styleGUIImage()->bImageCentered = true;
    _imgLogo->setSize(LogoWidth, std::min(LogoHeight, _height - 2 * Margin));
    _imgLogo->move(Margin, (_height - _imgLogo->height()) / 2, Rounded);
    const double x = LogoWidth + 2 * Margin, w = _width - x - Margin;
    const double y = std::round((_height - NameHeight - GUISponsorTerms::HEIGHT) / 2);
    _txtName = makeText(getContent(), {x, y, w}, noteText().bold());
    _terms = make<GUISponsorTerms>(getContent());
    _terms->setSize(w, GUISponsorTerms::HEIGHT);
    _terms->move(x, y + NameHeight);
}

void GUIClubSponsorsOfferWidget::setData(const Ref<Data_sponsor_club>& offer, const QString& sPicture)
{
    _offer = offer;
    _imgLogo->loadImage(sPicture);
    _txtName->setText(offer->v_sponsor_name);
    _terms->setData(*offer);
}
