#include Ring.frag
