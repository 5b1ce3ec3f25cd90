// A round spot of light, added to what lies behind it.
#pragma blend add
#pragma two-sided
in vec3 place; in vec3 normal; in vec2 coordinates; in vec4 tint;

void main()
{
    float soft = max(1.0 - length(coordinates * 2.0 - 1.0), 0.0);
    result = vec4(tint.rgb * tint.a * soft * soft, 1.0);
}
