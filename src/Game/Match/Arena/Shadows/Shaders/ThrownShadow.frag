// The further behind the body, the softer and paler the level that is taken.
#pragma blend multiply
in vec4 thrown;
uniform sampler2D _ShadowTex; uniform float _ShadowMipLevel; uniform vec2 _TexScale; uniform vec2 _TexOffset;

void main()
{
    vec3 at = thrown.xyz / thrown.w;
    float depth = clamp(at.z * .5 + .5, 0.0, 1.0), edge = smoothstep(1.0, .8, max(abs(at.x), abs(at.y)));
    vec3 shade = textureLod(_ShadowTex, _TexOffset + (vec2(.5, -.5) * at.xy + .5) * _TexScale, depth * _ShadowMipLevel).rgb;
    result = vec4(mix(vec3(1), shade, edge * smoothstep(1.0, .6, depth)), 1);
}
