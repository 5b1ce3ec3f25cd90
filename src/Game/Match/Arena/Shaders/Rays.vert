// Faces the camera, and stands behind the ring: only the hall is behind it.
out vec2 corner;
const float ring = 4.7;                                       // from its middle past its corners

void main()
{
    vec3 middle = _Place[3].xyz, to = middle - eye.xyz, look = normalize(to), right = normalize(cross(vec3(0, 1, 0), look));
    corner = point.xy * 2.0;
    gl_Position = seen * vec4(middle + (right * point.x + cross(look, right) * point.y) * length(_Place[0].xyz), 1);
    float level = max(length(look.xz), .5), along = dot(middle.xz, look.xz) / level;
    vec4 deep = seen * vec4(middle + look * (sqrt(max(ring * ring - dot(middle.xz, middle.xz) + along * along, 0.0)) - along) / level, 1);
    gl_Position.z = deep.z / deep.w * gl_Position.w;
}
