#include quad.glsl
uniform float _Falloff = 1;

void main() { result = mix(vec4(1, 1, 1, 0), fetch(vec2(0)), _Falloff); }
