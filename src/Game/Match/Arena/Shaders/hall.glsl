// Light and air of the hall, for its walls and its people.
uniform vec3 _ShowMain = vec3(.5); uniform vec3 _ShowHot = vec3(.5);                // the show's inks as light

vec3 wash(vec3 p)                                                                   // coloured lamps wander over the stands; the gaps between them stay dark
{
    float a = atan(p.x, p.z), time = eye.w, s = sin(a * 4.0 + time * .55 + p.y * .30) * .5 + .5, t = sin(a * 7.0 - time * .8 - p.y * .2) * .5 + .5;
    return _ShowMain * (.06 + 1.25 * s * s * s) + _ShowHot * (.03 + .95 * t * t * t * t);
}

vec3 haze(vec3 c, vec3 p)                                                           // thicker with distance: night violet with a breath of the show
{
    float thick = 1.0 - exp(-max(distance(eye.xyz, p) - 6.0, 0.0) * .022);
    return mix(c, vec3(.020, .014, .042) + _ShowMain * (.012 + .006 * clamp(p.y, 0.0, 9.0)), thick);
}
