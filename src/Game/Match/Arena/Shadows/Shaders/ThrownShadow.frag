// The further behind the body, the softer and paler the level that is taken.
#pragma blend multiply
in vec4 thrown;
uniform sampler2D _ShadowTex; uniform float _ShadowMipLevel;
uniform float _TexScaleX; uniform float _TexScaleY; uniform float _TexOffsetX; uniform float _TexOffsetY;

void main()
{
    vec3 at = thrown.xyz / thrown.w;
    float depth = clamp(at.z * .5 + .5, 0.0, 1.0), edge = smoothstep(1.0, .8, max(abs(at.x), abs(at.y)));
    vec2 inAtlas = vec2(_TexOffsetX, _TexOffsetY) + (vec2(.5, -.5) * at.xy + .5) * vec2(_TexScaleX, _TexScaleY);
    vec3 shade = textureLod(_ShadowTex, inAtlas, depth * _ShadowMipLevel).rgb;
    result = vec4(mix(vec3(1), shade, edge * smoothstep(1.0, .6, depth)), 1);
}
