#pragma once

#include "look/panels/GUI_KQ_Content.h"

#include <QList>

class Data_boosterpack;
class Data_v_shop_premium_offer;
class GUISplashBadge;

// The large picture of what is for sale. Each of these takes the place of what was shown before.
class GUIShopItemPreview : public GUI_KQ_Content {
public:
    static constexpr double WIDTH = 454, HEIGHT = 274;

    using GUI_KQ_Content::GUI_KQ_Content;

    void showImage(const QString& sPath);
    // Shows up to five packs, the last one in front.
    void showPacks(const QList<Ref<Data_boosterpack>>& packs);
    void showCard(qint64 nCardId);
    // The thumbnail of an upgrade.
    void showBuilding(const QString& sPath);
    // Shows the premium time with the cards and packs that come with it.
    void showPremium(const Data_v_shop_premium_offer& offer);

    // Marked up. What is over does not count down.
    void showBadge(const QString& sText, const QString& sSecondLine, qint64 nSeconds);
    void hideBadge();

protected:
    void build() override;

private:
    GUIElement* clear();
    static void addImage(GUIElement* box, const QString& sPath);

    Ref<GUIElement> _picture;
    Ref<GUISplashBadge> _badge;
};
