#pragma once

class Data_v_avatar;
class Movie;

// Gives the parts of a picture that are named "c1" and "c2" the colours of a club's crest. A picture that is not there
// yet stays as it is.
void wearColors(const Movie* picture, const Data_v_avatar* crest);
