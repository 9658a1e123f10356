#pragma once

#include <QByteArray>
#include <QString>

#include <memory>

struct Artwork;

// Reads an SVG document: outlines with flat or gradient fills and lines, texts, groups, clip paths and what is used
// again. A group with an id becomes a part, which the game can find and move. Colours stand in attributes or in
// "style". Filters, masks, patterns and style sheets are left out, and nothing outside the document is ever looked at.
// For what is no such document, or is made to exhaust the reader, it returns nullptr and says why.
std::shared_ptr<const Artwork> readSvg(const QByteArray& data, QString* error = nullptr);
