#include "runtime/display/KeptPicture.h"

#include <QCache>

namespace {

constexpr int Kilobyte = 1024;
// How much memory the kept pictures may take at least: 64 megabytes, which every phone can spare.
constexpr int BudgetInKilobytes = 64 * 1024;

QCache<quint64, KeptPicture::Content>& pictures()
{
    // Never destroyed: nodes may outlive everything static.
    static auto* const all = new QCache<quint64, KeptPicture::Content>(BudgetInKilobytes);
    return *all;
}

} // namespace

std::optional<QPoint> Look::offsetTo(const Look& other, bool snaps) const
{
    const QTransform &a = transform, &b = other.transform;
    if (a.m11() != b.m11() || a.m12() != b.m12() || a.m13() != b.m13() || a.m21() != b.m21() || a.m22() != b.m22() ||
        a.m23() != b.m23() || a.m33() != b.m33() || smooth != other.smooth || colors != other.colors)
        return std::nullopt;
    const QPointF offset(b.dx() - a.dx(), b.dy() - a.dy());
    const QPoint whole = offset.toPoint();
    constexpr double Unseen = 1.0 / 128;
    if (!snaps && (offset - whole).manhattanLength() > Unseen)
        return std::nullopt;
    return whole;
}

const KeptPicture::Content* KeptPicture::find() const { return _id ? pictures().object(_id) : nullptr; }

void KeptPicture::keep(const Content& content)
{
    static quint64 last = 0;
    if (!_id)
        _id = ++last;
    qsizetype size = 0;
    for (const Piece& piece : content.pieces)
        size += piece.image.sizeInBytes();
    pictures().insert(_id, new Content(content), 1 + size / Kilobyte);
}

void KeptPicture::drop()
{
    if (_id)
        pictures().remove(_id);
    _id = 0;
}

void KeptPicture::setBudgetFor(const QSize& screen)
{
    // There is room for six pictures as large as the screen.
    constexpr int Screens = 6, BytesOfPixel = 4;
    const int needed = Screens * screen.width() * screen.height() / Kilobyte * BytesOfPixel;
    pictures().setMaxCost(std::max(BudgetInKilobytes, needed));
}

void KeptPicture::dropAll() { pictures().clear(); }

KeptPicture& SharedPictures::of(const Look& look)
{
    // The most looks of one drawing that are kept: enough for two teams in their jerseys, each at another fraction of a
    // pixel.
    constexpr std::size_t Most = 32;
    const auto found =
        std::ranges::find_if(_known, [&](const Known& known) { return known.look.differsOnlyInPlace(look); });
    if (found != _known.end()) {
        _known.splice(_known.begin(), _known, found);
    } else {
        if (_known.size() == Most)
            _known.pop_back();
        _known.emplace_front().look = look;
    }
    return _known.front().picture;
}
