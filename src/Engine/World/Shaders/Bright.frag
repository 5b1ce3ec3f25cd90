// A texture as it is, whatever the light.
#pragma blend mix
in vec3 place; in vec3 normal; in vec2 coordinates; in vec4 tint;
uniform sampler2D _MainTex; uniform vec2 _MainTex_Shift; uniform vec4 _Color = vec4(1);

void main() { result = texture(_MainTex, coordinates + _MainTex_Shift) * _Color * tint; }
