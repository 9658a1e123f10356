#pragma once

#include "look/panels/GUI_KQ_Content.h"

#include <QList>

class Data_boosterpack;
class Data_v_shop_premium_offer;
class GUIImage;
class GUISplashBadge;

// The large picture of what is for sale. Each public function but the last two replaces what was shown before.
class GUIShopItemPreview : public GUI_KQ_Content {
public:
    static constexpr double WIDTH = 454, HEIGHT = 274;
    static constexpr qint64 MAX_BOOSTER = 5;

    using GUI_KQ_Content::GUI_KQ_Content;

    void showImage(const QString& sPath);
    // Shows a picture that fills the area.
    void showLargeImage(const QString& sPath);
    // Shows up to MAX_BOOSTER packs, the last one in front. Those of a special offer cast shadows, and the further back
    // they lie, the more blurred they are.
    void showPacks(const QList<Ref<Data_boosterpack>>& packs, bool bIsSpecialOffer = false);
    void showCard(qint64 nCardId);
    // Shows an upgrade, by the path of its thumbnail.
    void showBuilding(const QString& sPath);
    // Shows the premium time with the cards and packs that come with it.
    void showPremium(const Data_v_shop_premium_offer& offer);

    // Shows a badge with a text, which may hold markup, and a countdown to the offer's end unless that has passed.
    // The badge goes when something else is shown.
    void showBadge(const QString& sText, const QString& sSecondLine, qint64 nEndStamp);
    void hideBadge();

protected:
    void build() override;

private:
    // Removes what was shown, and returns an empty box for what comes next.
    GUIElement* makeBox();
    static void addImage(GUIElement* box, const QString& sPath);

    Ref<GUIImage> _background;
    Ref<GUIElement> _box;
    Ref<GUISplashBadge> _badge;
};
