#include "views/club/screens/merchandising/GUIMdseContextPanel.h"

#include "core/pools/SpritePool.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "elements/merchandising/GUIMdseProductImage.h"
#include "game/records/DataConfig.h"
#include "game/records/DataMerchandising.h"
#include "views/club/screens/merchandising/GUIMdseDataHandler.h"

QString mdseProductName(const QString& sProductName) { return GLocale::getLang(u"label_article_"_s + sProductName); }

void GUIMdseContextPanel::build()
{
    constexpr double Picture = 64, Line = 22, FactsHeight = 44;
    GUIInfoContainer::build();
    setLocaTitle(u"label_product_details"_s);
    const double w = getContainerWidth() - 2 * Margin, xText = Picture + 2 * Margin;
    _txtHint = makeText(getContainer(), {Margin, Margin, w}, noteText());
    _spProduct = SpritePool::getSprite(getContainer());
    _picture = make<GUIMdseProductImage>(_spProduct);
    _picture->setSize(Picture, Picture);
    _picture->move(Margin, Margin);
    _txtName = makeText(_spProduct, {xText, Margin, w - Picture - Margin, Line}, greyBoldText());
    _txtFacts = makeText(_spProduct, {xText, Margin + Line, w - Picture - Margin}, noteText());
    buildChoice(_spProduct, Margin + Line + FactsHeight + Margin);
}

void GUIMdseContextPanel::refresh()
{
    const GUIMdseDataHandler& handler = *GUIMdseDataHandler::getInstance();
    const MdseProduct product = handler.product(handler.nSelected());
    const bool bIsChosen = bool(product.type);
    _spProduct->visible(bIsChosen);
    _txtHint->bIsVisible(!bIsChosen);
    if (!bIsChosen) {
        const auto name = [](const QString& sName) { return sName.isEmpty() ? u"-"_s : mdseProductName(sName); };
        return _txtHint->setLocaText(
            u"text_mdse_choose"_s,
            Value::record({{u"seller"_s, name(handler.overview().topSellerProduct)},
                           {u"earner"_s, name(handler.overview().topPerformanceProduct)},
                           {u"used"_s, Conversion::number(double(handler.config().shop_storage_used))},
                           {u"most"_s, Conversion::number(double(handler.config().shop_storage_max))}}));
    }
    _picture->loadImageByProductName(product.sName);
    _txtName->setText(mdseProductName(product.sName));
    _txtName->fitInto(_txtName->height());
    _txtFacts->setLocaText(u"text_mdse_product"_s,
                           Value::record({{u"stock"_s, Conversion::number(double(product.nInStock))},
                                          {u"perhour"_s, Conversion::number(double(product.nPerHour))},
                                          {u"cost"_s, Conversion::currency(double(product.nCost))}}));
    showChoice(product);
}
