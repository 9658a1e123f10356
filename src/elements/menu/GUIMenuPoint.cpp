#include "elements/menu/GUIMenuPoint.h"

#include "core/storage/Settings.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/HTML.h"
#include "elements/menu/GlowFlash.h"
#include "elements/quests/GUIQuestBanderole.h"
#include "game/loading/AssetDataManager.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataConfig.h"
#include "game/rules/UtilsViewScreen.h"
#include "game/stores/DataStorage.h"
#include "runtime/base/Error.h"

void GUIMenuPoint::build()
{
    constexpr double IconTop = 8, AroundIcon = 30;
    if (!bFunctional)
        styleGUIButtonBehavior()->nAlphaDisabled = 1;
    GUIClickLayer::build();
    const bool bLabels = Settings::MENU_LABELS_ON();
    _img = make<GUIImage>(getContent());
    _img->styleGUIImage()->bImageCentered = true;
    _img->styleGUIImage()->tint(nLabelColor);
    _img->styleGUIImage()->nTimeFadeIn = 0;
    _img->setSize(_width, _height - AroundIcon);
    _img->move(0, bLabels ? IconTop : AroundIcon / 2);
    _flash = make<GlowFlash>(_img);
    if (!bLabels)
        return;
    _txtLabel = makeText(getContent(), {0, _img->y() + _img->height() + 1, _width}, colorText(nLabelColor).center());
}

void GUIMenuPoint::setPoint(const QString& sContext)
{
    _sContext = sContext;
    name(sContext);
    if (sContext != HOME && sContext != BACK) {
        // showEntry() fails if the asset table lacks the point. It still leads to its screen then.
        guard([this] { showEntry(); });
        updateRibbon();
        NotificationSystem::getInstance()->addEventListener(GameNotificationEventClubConfig::TYPE,
                                                            {this, &GUIMenuPoint::updateRibbon});
    }
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventDisabledViews::TYPE,
                                                        {this, &GUIMenuPoint::updateButtonState});
    updateButtonState();
}

void GUIMenuPoint::showEntry()
{
    const AssetData& entry = AssetDataManager::getInstance()->getData(u"menu_"_s + _sContext);
    _img->loadImage(entry.sAssetName);
    if (_txtLabel && !entry.sLocaKey.isEmpty()) {
        _txtLabel->setLocaText(entry.sLocaKey);
        _txtLabel->fitTextSize(StyleGUIText::getTextSize(StyleGUIText::STD));
    }
}

void GUIMenuPoint::updateButtonState()
{
    const Ref<Data_v_disabled_views>& disabled = DataStorage::dataDisabledViews();
    if (!disabled || !bLeadsSomewhere)
        return disable();
    // The server's entry that switches the point off; -1 if there is none.
    const int nEntry = UtilsViewScreen::isDisabled(_sContext, Data_v_disabled_views::ACTION_DISABLE);
    if (nEntry >= 0)
        disable(gameText(disabled->vectDisabled[nEntry]->sMessage));
    else
        enable();
}

void GUIMenuPoint::updateRibbon()
{
    constexpr double RibbonWidth = 16, RibbonHeight = 18, FromRight = 20, YOnView = 1.5, YOnScreen = 0;
    if (const Ref<GUIQuestBanderole> ribbon = std::exchange(_ribbon, nullptr))
        ribbon->destroy();
    const Ref<Data_v_config_club>& config = DataStorage::dataConfigClub();
    const QList<Value> promos = config ? config->promos.values() : QList<Value>();
    const auto isMeant = [this](const Value& promo) {
        return promo[u"main"_s].toText() == _sContext || promo[u"sub"_s].toText() == _sContext;
    };
    if (std::ranges::none_of(promos, isMeant))
        return;
    _ribbon = make<GUIQuestBanderole>(getContent(), BuildLater);
    _ribbon->styleGUIQuestBanderole()->bShowImage = false;
    _ribbon->setSize(RibbonWidth, RibbonHeight);
    _ribbon->move(_width - FromRight - RibbonWidth, UtilsViewScreen::isView(_sContext) ? YOnView : YOnScreen);
}

void GUIMenuPoint::flash(int nRepeat, bool bInner, Rgb nColor) { _flash->start(nRepeat, bInner, nColor); }
void GUIMenuPoint::stopFlash() { _flash->stop(); }

void GUIMenuPoint::onDestroy()
{
    if (_flash)
        _flash->stop();
    GUIClickLayer::onDestroy();
}
