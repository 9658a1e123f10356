#include "views/club/screens/sponsors/GUIClubSponsorsOfferWidget.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "game/records/DataFinance.h"
#include "views/club/screens/sponsors/GUISponsorTerms.h"

void GUIClubSponsorsOfferWidget::build()
{
    constexpr double Margin = 15, LogoWidth = 128, LogoHeight = 77, NameHeight = 22;
    GUITile::build();
    const double hLogo = std::min(LogoHeight, _height - 2 * Margin);
    Pen pen(ShapePool::getShape(getContent()));
    pen.lineStyle(1, 0xCCCCCC);
    pen.drawRect(Margin - 1, Margin - 1, LogoWidth + 2, hLogo + 2);
    _imgLogo = make<GUIImage>(getContent());
    _imgLogo->styleGUIImage()->bImageCentered = true;
    _imgLogo->setSize(LogoWidth, hLogo);
    _imgLogo->move(Margin, Margin);
    const double x = LogoWidth + 2 * Margin, w = _width - x - Margin;
    const double y = std::round((_height - NameHeight - GUISponsorTerms::HEIGHT) / 2);
    _txtName = makeText(getContent(), {x, y, w, NameHeight}, greyText().large().bold());
    _terms = make<GUISponsorTerms>(getContent());
    _terms->setSize(w, GUISponsorTerms::HEIGHT);
    _terms->move(x, y + NameHeight);
}

void GUIClubSponsorsOfferWidget::setData(const Ref<Data_sponsor_club>& offer, const QString& sPicture)
{
    _offer = offer;
    _imgLogo->loadImage(sPicture);
    _txtName->setText(offer->v_sponsor_name);
    _txtName->fitIntoLine();
    _terms->setData(*offer);
}
