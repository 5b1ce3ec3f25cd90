// pointNormal is the lamp's aim, pointAlong its length, width and swing; without a length it is the lamp's glass.
out vec2 corner; out vec4 ink; out float isGlass;

void main()
{
    float time = eye.w, phase = dot(point, vec3(1.7, .3, .9));
    vec3 way = normalize(pointNormal + vec3(sin(time * .9 + phase), 0, cos(time * .7 + phase)) * pointAlong.z), at;
    corner = vec2(pointCoordinates.x * 2.0 - 1.0, pointCoordinates.y); ink = pointColor; isGlass = pointAlong.x > 0.0 ? 0.0 : 1.0;
    vec3 right = normalize(vec3(seen[0][0], seen[1][0], seen[2][0]));
    if (isGlass > .5) at = point + (right * corner.x + normalize(cross(right, point - eye.xyz)) * (corner.y * 2.0 - 1.0)) * pointAlong.y;
    else at = point + way * pointAlong.x * corner.y + normalize(cross(way, eye.xyz - point)) * corner.x * mix(.07, pointAlong.y, corner.y);
    gl_Position = seen * vec4(at, 1);
}
