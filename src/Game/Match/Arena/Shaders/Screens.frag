// What shines with its own picture, as brightly as the tint's alpha says.
#include hall.glsl
in vec3 place; in vec3 normal; in vec2 coordinates; in vec4 tint;
uniform sampler2D _MainTex; uniform float _Scroll;

void main() { result = vec4(printed(haze(linear(texture(_MainTex, coordinates + vec2(fract(eye.w * _Scroll), 0)).rgb) * 1.15 * tint.a, place)), 1); }
