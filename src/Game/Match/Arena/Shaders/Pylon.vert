#include Post.vert
