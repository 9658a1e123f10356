#include "frame/shop/OfferTexts.h"

#include "core/ui/text/StyleGUIText.h"
#include "core/util/GLocale.h"
#include "core/util/HTML.h"

QString OfferTexts::sign(const QString& sSign, Badge badge)
{
    return HTML::size(sSign,
                      StyleGUIText::getTextSize(badge == Badge::Large ? StyleGUIText::STD_L : StyleGUIText::STD_XS));
}

QString OfferTexts::percent(double nPercent, bool bIsCheaper, Badge badge)
{
    return sign(bIsCheaper ? u"-"_s : u"+"_s, badge) + QString::number(nPercent) + sign(u"%"_s, badge);
}

QString OfferTexts::word(const QString& sWord)
{
    return HTML::size(sWord, StyleGUIText::getTextSize(StyleGUIText::STD_XXS));
}

QString OfferTexts::packs(qint64 nAmount)
{
    return GLocale::getLang(nAmount > 1 ? u"label_packs_caps"_s : u"label_pack_caps"_s);
}

QString OfferTexts::cards(qint64 nAmount)
{
    return GLocale::getLang(nAmount > 1 ? u"label_cards_caps"_s : u"label_card_caps"_s);
}
