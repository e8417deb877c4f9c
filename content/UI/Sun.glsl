// Rotating rays behind a prize, on a background with rounded corners. uv1 has the position relative to the centre, and half the size.
uniform float _Turn;   // radians
const float radius = 14.0, rays = 12.0;
const vec3 cream = vec3(1.0, 0.957, 0.871);

void main()
{
    vec2 beyond = abs(uv1.xy) - uv1.zw + radius;
    float outside = length(max(beyond, 0.0)) - radius, radius_from_center = length(uv1.xy);
    float ray = sin(rays * (atan(uv1.y, uv1.x) + _Turn));
    float light = 0.16 * clamp(0.5 + ray / fwidth(ray), 0.0, 1.0) + 0.1 * float(radius_from_center < 100.0) + 0.1 * float(radius_from_center < 142.0);
    result = vec4(mix(color.rgb, cream * color.a, light), color.a) * clamp(0.5 - outside / fwidth(outside), 0.0, 1.0);
}
