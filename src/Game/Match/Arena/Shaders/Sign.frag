// Painted cardboard, held up in the stands.
#pragma two-sided
#include hall.glsl
in vec3 place; in vec3 normal; in vec2 coordinates; in vec4 tint;
uniform sampler2D _MainTex; uniform vec2 _MainTex_Shift;

void main()
{
    float spill = smoothstep(17.0, 4.5, length(place.xz));
    vec3 albedo = linear(texture(_MainTex, coordinates + _MainTex_Shift).rgb);
    result = vec4(develop(haze(albedo * (wash(place) * .30 + vec3(.20, .18, .24) + vec3(.95, .86, .80) * spill * spill * .55), place)), 1);
}
