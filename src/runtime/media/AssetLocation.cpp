#include "runtime/media/AssetLocation.h"

#include "runtime/base/Literal.h"

#include <QStringList>

namespace {

constexpr Literal Root = u":/assets/";

// The folders with which paths of pictures and of sounds begin. The package has all in one folder, so they are cut off.
const QString folders[] = {u"gfx/2D/"_s, u"sfx/"_s};

} // namespace

QString assetLocation(const QString& path)
{
    if (path.startsWith(u"http://") || path.startsWith(u"https://"))
        return path;
    QString file = path.left(path.indexOf(u'?'));
    file.replace(u'\\', u'/');
    if (file.isEmpty() || file.startsWith(u'/') || file.contains(u':') || file.split(u'/').contains(u".."_s))
        return {};
    for (const QString& folder : folders) {
        if (file.startsWith(folder))
            file.remove(0, folder.size());
    }
    const qsizetype ending = file.lastIndexOf(u'.');
    return Root + (ending > file.lastIndexOf(u'/') ? file.left(ending) : file);
}
