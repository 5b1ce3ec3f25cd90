// One square of the shadow atlas. Fetches stay inside it: its neighbours are other shadows.
in vec2 at;
uniform sampler2D _MainTex; uniform vec4 _Quad = vec4(0, 0, 1, 1);

vec4 fetch(vec2 texels)
{
    vec2 one = 1.0 / vec2(textureSize(_MainTex, 0));
    return textureLod(_MainTex, clamp(_Quad.xy + at * _Quad.zw + texels * one, _Quad.xy + one * .5, _Quad.xy + _Quad.zw - one * .5), 0.0);
}
