#pragma blend add
#pragma two-sided
in vec2 corner; in vec4 ink; in float isGlass;
uniform float _Power = .05; uniform vec4 _EmissionColor = vec4(20);

void main()
{
    float r = length(vec2(corner.x, corner.y * 2.0 - 1.0)), soft = cos(clamp(corner.x, -1.0, 1.0) * 1.5708), far = 1.0 - corner.y;
    float cone = soft * soft * pow(max(far, 0.0), 1.4) * (.35 + .65 / (1.0 + corner.y * 5.0));       // wide light is thin light
    float glass = pow(max(0.0, 1.0 - r), 2.4) + (r < .16 ? .8 : 0.0);
    result = vec4(ink.rgb * ink.a * mix(cone * _Power * _EmissionColor.r, glass, isGlass), 1);
}
