#pragma once

#include "gamehost/HttpServer.h"

// What the ad server says of a banner. Its pictures lie among the media, under "ads/images/".
HttpReply bannerFor(const QByteArray& call);
