// Faces the camera, and stands behind the ring: only the hall is behind it.
out vec2 corner;

void main()
{
    vec3 middle = _Place[3].xyz, to = middle - eye.xyz, look = normalize(to), right = normalize(cross(vec3(0, 1, 0), look));
    corner = point.xy * 2.0;
    gl_Position = seen * vec4(middle + (right * point.x + cross(look, right) * point.y) * length(_Place[0].xyz), 1);
    vec4 deep = seen * vec4(middle + look * 4.5, 1);
    gl_Position.z = deep.z / deep.w * gl_Position.w;
}
