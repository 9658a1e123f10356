/*
 * Picks pictures out of the asset tables by the beginnings of their paths, loads them, and sends
 * one event when the last has arrived. The first call of startPreloader() sets the count of
 * awaited pictures, and onLoaded() takes one off for each until none is left.
 */
#include "game/loading/ImagePreloader.h"

#include "core/events/ElementEvent.h"
#include "core/loader/AssetTable.h"
#include "core/loader/ImageLoader.h"
#include "runtime/base/Single.h"

namespace {

// The pictures to load, by the beginnings of their names. An empty one stands for the whole folder.
constexpr struct {
    const AssetTable& table;
    Literal beginning;
} Common[] = {
    {AssetsJersey, u""},
    {AssetsIcons, u"lock_"},
    {AssetsIcons, u"player_condition"},
    {AssetsIcons, u"player_energy"},
    {AssetsIcons, u"player_mental"},
    {AssetsIcons, u"quest_general"},
    {AssetsIcons, u"tac_skill"},
    {AssetsIcons, u"talent"},
    {AssetsIcons, u"train"},
    {AssetsField, u"playfield_"},
    {AssetsField, u"tactics_counterattack"},
    {AssetsField, u"tactics_def"},
    {AssetsField, u"tactics_kicknrush"},
    {AssetsField, u"tactics_over_wing"},
    {AssetsField, u"tactics_powerplay"},
    {AssetsField, u"tactics_pressing"},
    {AssetsImages, u"card_deck_bg_"},
};

QStringList commonImages()
{
    QStringList images;
    for (const auto& [table, beginning] : Common) {
        // The slash is part of the path compared, so an empty beginning matches whatever lies
        // under the folder, while "lock_" matches only paths that go on with "/lock_" right after
        // it.
        const QString path = table.folder() + u"/"_s + beginning.text();
        for (const QString& sImage : table.aAssets()) {
            if (sImage.startsWith(path))
                images.append(sImage);
        }
    }
    return images;
}

} // namespace

ImagePreloader* ImagePreloader::getInstance() { return single<ImagePreloader>(); }

void ImagePreloader::startPreloader()
{
    if (std::exchange(_bIsStarted, true)) {
        dispatchEvent(ElementEvent(ElementEvent::COMPLETE_EVENT));
        return;
    }
    constexpr bool StaysInMemory = true;
    // These pictures come with the program, so none can fail to load.
    constexpr std::nullptr_t OnError = nullptr;
    const QStringList images = commonImages();
    // The full count must stand before the first load begins. If it grew within the loop, a
    // picture that is ready at once would bring it from 1 to 0 and send the event too early.
    _nAwaited = images.size();
    for (const QString& sImage : images)
        ImageLoader::loadImage(sImage, {this, &ImagePreloader::onLoaded}, OnError, StaysInMemory);
}

void ImagePreloader::onLoaded()
{
    if (--_nAwaited == 0)
        dispatchEvent(ElementEvent(ElementEvent::COMPLETE_EVENT));
}
