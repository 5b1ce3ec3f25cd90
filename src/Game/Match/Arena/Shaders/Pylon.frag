// A post full of small lamps; their light runs upwards.
in vec3 place; in vec3 normal; in vec2 coordinates; in vec4 tint;
uniform sampler2D _MainTex; uniform sampler2D _EmissionMap;

void main()
{
    float pulse = .75 + .45 * sin(place.y * 4.0 - eye.w * 5.0);
    result = vec4(develop(linear(texture(_MainTex, coordinates).rgb) * .4 + linear(texture(_EmissionMap, coordinates).rgb) * pulse), 1);
}
