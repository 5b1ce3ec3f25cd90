// Painted cardboard, held up in the stands.
#pragma two-sided
#include hall.glsl
in vec3 place; in vec3 normal; in vec2 coordinates; in vec4 tint;
uniform sampler2D _MainTex; uniform vec2 _MainTex_Shift;

void main()
{
    vec3 albedo = linear(texture(_MainTex, coordinates + _MainTex_Shift * vec2(1, -1)).rgb);
    result = vec4(develop(haze(albedo * (onStands(place) * .8 + .08), place)), 1);
}
