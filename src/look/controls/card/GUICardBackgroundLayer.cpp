#include "look/controls/card/GUICardBackgroundLayer.h"

#include "core/events/ElementEvent.h"
#include "core/loader/AssetTable.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Lookup.h"
#include "core/util/UtilsColor.h"
#include "game/records/CardEnums.h"
#include "game/records/DataCard.h"
#include "game/records/DataConfig.h"
#include "game/rules/UtilsPlayer.h"
#include "game/stores/DataStorage.h"

static constexpr Coded<Literal> Frames[] = {
    {KQ_Enum_CardType::PREVIEW, u"cards/card_small.swf"},
    {KQ_Enum_CardType::STANDARD, u"cards/card_medium.swf"},
    {KQ_Enum_CardType::DETAIL, u"cards/card_large.swf"},
};

// The cards whose picture has no background of its own, and so gets that of a coupon.
static constexpr Literal Coupons[] = {u"building_stars", u"torvel_1on1",       u"wheel_of_fortune",
                                      u"training_match", u"construction_crew", u"squad_spot"};

void GUICardBackgroundLayer::build()
{
    _frame = make<GUIImage>(this);
    _frame->styleGUIImage()->nTimeFadeIn = 0;
    _frame->setSize(_width, _height);
    _frame->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUICardBackgroundLayer::printCard});
}

void GUICardBackgroundLayer::setData(const Ref<Data_card>& dataCard)
{
    _dataCard = dataCard;
    if (_frame->bIsComplete())
        printCard();
    else
        _frame->loadImage(lookup(Frames, _sType, u""));
}

void GUICardBackgroundLayer::printCard()
{
    Sprite* const frame = _frame->spImage();
    const Sprite* const card = frame ? as<Sprite>(frame->descendantByName(u"karte"_s)) : nullptr;
    if (!card || !_dataCard)
        return;
    // The frames are drawn in the colours of common cards, so only other rarities are recoloured.
    const bool bIsCommon = _dataCard->rarity == KQ_Enum_Rarity::COMMON;
    const UtilsColor::RarityColors colors = UtilsColor::getCardRarityColors(_dataCard->rarity);
    if (Node* edge = card->descendantByName(u"color"_s))
        edge->colorTransform(bIsCommon ? ColorTransform() : tint(colors.base));
    if (Node* face = card->descendantByName(u"color2"_s))
        face->colorTransform(bIsCommon ? ColorTransform() : tint(colors.highlight));
    if (_sType != KQ_Enum_CardType::PREVIEW)
        printTexts(frame);
    if (const Ref<Sprite> pictureArea = as<Sprite>(card->descendantByName(u"motiv"_s))) {
        if (!_imgPicture)
            buildPictures(pictureArea);
        loadPictures();
    }
}

// Makes a text in the part of the frame with that name.
static Ref<GUIText> makeTextIn(const Sprite* frame, const QString& sPart, int nSize, QPointF place, bool bBold = false)
{
    return makeText(as<Sprite>(frame->descendantByName(sPart)), {place.x(), place.y()},
                    whiteText().bold(bBold).pixels(nSize));
}

static void center(GUIText* text) { text->move(-std::round(text->textWidth() / 2.)); }

void GUICardBackgroundLayer::printTexts(const Sprite* frame)
{
    // Sizes and places are in the units of the frame's file. The file of the smaller card is shrunk more, so its
    // numbers are larger.
    const bool bIsLarge = _sType == KQ_Enum_CardType::DETAIL;
    if (!_txtCareer) {
        _txtCareer =
            bIsLarge ? makeTextIn(frame, u"career"_s, 24, {6, 8}) : makeTextIn(frame, u"career"_s, 38, {4, 12});
        _txtTitle = makeTextIn(frame, u"title"_s, bIsLarge ? 30 : 52, {0, 7}, bIsLarge);
    }
    _txtCareer->setText(QString::number(_dataCard->career_points));
    _txtTitle->setLocaText(u"label_card_"_s + _dataCard->name + u"_short"_s);
    if (bIsLarge)
        printDetails(frame);
    else
        center(_txtTitle);
}

void GUICardBackgroundLayer::printDetails(const Sprite* frame)
{
    if (!_txtRarity) {
        constexpr bool Bold = true;
        _txtRarity = makeTextIn(frame, u"rarity"_s, 32, {0, 6}, Bold);
        const double nWidth = frame->descendantByName(u"description"_s)->bounds().width();
        _txtDescription = makeTextIn(frame, u"description"_s, 22, {0, 0});
        TextLook& look = *_txtDescription->styleGUIText();
        look.nColor = UtilsColor::COLOR_TEXT_DARKGREY_REGULAR;
        look.bIsMultiline = true;
        look.nLineSpacing = 7;
        look.nMaxLines = 5;
        _txtDescription->setSize(std::round(nWidth));
    }
    _txtRarity->setLocaText(u"label_rarity_"_s + _dataCard->rarity);
    center(_txtRarity);
    _txtDescription->setLocaText(u"text_card_"_s + _dataCard->name,
                                 Value::record({{u"0"_s, _dataCard->v_desc_replacement_val}}));
}

void GUICardBackgroundLayer::buildPictures(Sprite* pictureArea)
{
    // The part is measured while it is empty: its own rectangle says how large it is.
    const QSizeF size = pictureArea->bounds().size();
    for (Ref<GUIImage>* image : {&_imgBackground, &_imgPicture, &_imgForeground}) {
        *image = make<GUIImage>(pictureArea);
        (*image)->styleGUIImage()->nTimeFadeIn = 0;
        (*image)->styleGUIImage()->bImageCentered = image == &_imgPicture;
        (*image)->setSize(size.width(), size.height());
        (*image)->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUICardBackgroundLayer::checkPictures});
    }
}

void GUICardBackgroundLayer::loadPictures()
{
    const bool bIsTopPlayer = _dataCard->name == u"top_player";
    _bIsLoading = true;
    // An image without a path takes away what an earlier card has shown.
    QString sBackground, sForeground;
    QString sPicture = AssetsCards.path(u"CARD_"_s + _dataCard->picture.toUpper());
    if (bIsTopPlayer) {
        sBackground = u"cards/img_top_player_bg.swf"_s;
        sForeground = u"cards/img_top_player_fg.swf"_s;
        if (UtilsTopPlayer::isTopPlayerAvailable())
            sPicture = DataStorage::dataConfigClub()->topPlayer[u"v_large_pic_url"_s].toText();
    } else if (std::ranges::find(Coupons, _dataCard->name) != std::end(Coupons)) {
        sBackground = u"cards/coupon_bg.swf"_s;
    }
    _imgBackground->loadImage(sBackground);
    _imgForeground->loadImage(sForeground);
    _imgPicture->loadImage(sPicture);
    // A top player stands at the lower edge, with some air around him.
    constexpr double TopPlayer = 0.86;
    const double nScale = bIsTopPlayer ? TopPlayer : 1;
    _imgPicture->scaleX(nScale);
    _imgPicture->scaleY(nScale);
    _imgPicture->move(_imgPicture->width() * (1 - nScale) / 2, _imgPicture->height() * (1 - nScale));
    checkPictures();
}

// Only pictures that the present card has asked for count: a late one of the card before completes nothing.
void GUICardBackgroundLayer::checkPictures()
{
    const auto isThere = [](const GUIImage* image) { return image->sImage().isNull() || image->bIsComplete(); };
    if (!_bIsLoading || !isThere(_imgBackground) || !isThere(_imgPicture) || !isThere(_imgForeground))
        return;
    _bIsLoading = false;
    dispatchEvent(ElementEvent(ElementEvent::COMPLETE_EVENT, this));
}
