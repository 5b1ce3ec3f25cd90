// A camera in the stands. While it is dark it has no size, so there is nothing to fill.
uniform float _Flashes = 0;
out vec2 corner;

void main()
{
    float beat = eye.w * 9.0 + pointNormal.x * 60.0, luck = fract(sin(floor(beat) * 91.7 + pointNormal.x * 311.3) * 24634.6);
    float size = step(1.0 - .05 * _Flashes, luck) * step(.001, _Flashes) * (1.0 - fract(beat)) * .62;
    corner = pointCoordinates * 2.0 - 1.0;
    vec3 aside = normalize(vec3(seen[0][0], seen[1][0], seen[2][0]));
    gl_Position = seen * vec4(point + vec3(0, 1.05, 0) + (aside * corner.x + vec3(0, corner.y, 0)) * size, 1);
    gl_Position.z -= .004 * gl_Position.w;                                          // in front of whoever holds it
}
