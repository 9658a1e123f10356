#include "core/util/Utils.h"

#include "core/types/RGB.h"
#include "runtime/display/BitmapNode.h"
#include "runtime/display/Stage.h"

#include <QRegularExpression>

#include <cmath>

namespace {

QString afterFirst(const QString& str, bool bToLower) { return bToLower ? str.mid(1).toLower() : str.mid(1); }

} // namespace

QString Utils::stringReplace(const QString& sFrom, const QString& sTo, QString s, bool bReplaceAll)
{
    qsizetype at = s.indexOf(sFrom);
    if (at < 0 || sFrom.isEmpty())
        return s;
    // If the replacement contains the searched text, the loop below would never end.
    if (bReplaceAll && sTo.contains(sFrom))
        return s.replace(sFrom, sTo);
    do {
        s.replace(at, sFrom.size(), sTo);
        at = s.indexOf(sFrom);
    } while (bReplaceAll && at >= 0);
    return s;
}

QString Utils::firstLetterToUpperCase(const QString& str, bool bRestToLower)
{
    return str.left(1).toUpper() + afterFirst(str, bRestToLower);
}

QString Utils::firstLetterToLowerCase(const QString& str, bool bRestToLower)
{
    return str.left(1).toLower() + afterFirst(str, bRestToLower);
}

bool Utils::isValidEmail(const QString& sEmail)
{
    static const QRegularExpression address(u"[a-z0-9._-]+@[a-z0-9.-]+\\.[a-z]{2,4}"_s);
    return address.match(sEmail).hasMatch();
}

bool Utils::compareObjValues(const Value& obj1, const Value& obj2)
{
    if (looselyEqual(obj1, obj2))
        return true;
    if (obj1.type() != obj2.type() || !(obj1.isList() || obj1.isRecord()))
        return false;
    const Value::Members members = obj1.members();
    return std::ranges::equal(obj1.items(), obj2.items(), compareObjValues) &&
           std::all_of(members.begin(), members.end(),
                       [&](const auto& member) { return compareObjValues(member.second, obj2[member.first]); });
}

const Node* Utils::root(const Node* displObj)
{
    const Node* const stage = displObj->stage();
    while (stage && displObj != stage && displObj->parent() != stage)
        displObj = displObj->parent();
    return stage ? displObj : nullptr;
}

bool Utils::isVisible(const Node* displObj)
{
    const Node* const top = root(displObj);
    for (const Node* node = displObj; top && node != top; node = node->parent()) {
        if (!node->visible())
            return false;
    }
    return top;
}

QPointF Utils::localTo(const Node* displObj, const Node* refDisplObj)
{
    QPointF sum;
    for (const Node* node = displObj; node && node != refDisplObj; node = node->parent())
        sum += QPointF(node->x(), node->y());
    return sum;
}

Ref<Bitmap> Utils::createBitmapDataFromDisplObj(const Node* displObj, double nSmooth, const QTransform& matrix,
                                                const std::optional<QRectF>& rectangle)
{
    QSizeF size = rectangle ? rectangle->size() : displObj->drawnSize();
    // An object that has drawn nothing gives an empty picture, as large as its parent.
    if (size.width() <= 0 && size.height() <= 0 && displObj->parent())
        size = displObj->parent()->drawnSize();
    const double longer = std::max(size.width(), size.height());
    const double nFactor = longer * nSmooth < BITMAP_BOUNDS ? nSmooth : BITMAP_BOUNDS / longer;
    size *= nFactor;

    const Ref<Bitmap> bitmap = make<Bitmap>(int(size.width()), int(size.height()));
    // Leaves out what the object draws outside the rectangle.
    const QPoint corner = rectangle ? rectangle->topLeft().toPoint() : QPoint();
    bitmap->draw(displObj, matrix * QTransform::fromScale(nFactor, nFactor),
                 QRect(corner, QSize(int(std::ceil(size.width())), int(std::ceil(size.height())))));
    return bitmap;
}

Ref<BitmapNode> Utils::createBitmapFromDisplObj(const Node* displObj, double nSmooth,
                                                const std::optional<QTransform>& matrix,
                                                const std::optional<QRectF>& rectangle)
{
    const QPointF corner = displObj->bounds().topLeft();
    const QTransform placed = matrix.value_or(QTransform::fromTranslate(-corner.x(), -corner.y()));
    const Ref<BitmapNode> picture =
        make<BitmapNode>(createBitmapDataFromDisplObj(displObj, nSmooth, placed, rectangle));
    picture->scaleX(1 / nSmooth);
    picture->scaleY(1 / nSmooth);
    return picture;
}

Ref<Bitmap> Utils::getChromaKeyBitmapData(const Bitmap* source, Rgb nKeyColor, int nThreshold, const QRect& rectangle)
{
    QImage image =
        (rectangle.isNull() ? source->image() : source->image().copy(rectangle)).convertToFormat(QImage::Format_ARGB32);
    const RGB key(nKeyColor);
    for (int y = 0; y < image.height(); ++y) {
        QRgb* const line = reinterpret_cast<QRgb*>(image.scanLine(y));
        for (int x = 0; x < image.width(); ++x) {
            const int red = qRed(line[x]) - int(key.r), green = qGreen(line[x]) - int(key.g),
                      blue = qBlue(line[x]) - int(key.b);
            const bool cut = red * red + green * green + blue * blue <= nThreshold * nThreshold;
            // What is not cut becomes opaque.
            line[x] = cut ? 0 : line[x] | 0xFF000000;
        }
    }
    return make<Bitmap>(image);
}
