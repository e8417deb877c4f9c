// Adjusts colours. _HSV has the hue shift in degrees, factors for saturation and value, and the strength of the effect. Wide vertices can add their own shift in uv2.
uniform vec4 _HSV = vec4(0, 1, 1, 1);

vec3 toHsv(vec3 c)
{
    float most = max(c.r, max(c.g, c.b)), span = most - min(c.r, min(c.g, c.b));
    if (span == 0.0)
        return vec3(0, 0, most);
    float hue = most == c.r ? (c.g - c.b) / span : most == c.g ? 2.0 + (c.b - c.r) / span : 4.0 + (c.r - c.g) / span;
    return vec3(hue * 60.0, span / most, most);
}

vec3 toRgb(vec3 hsv)
{
    vec3 pure = clamp(abs(mod(hsv.x / 60.0 + vec3(0, 4, 2), 6.0) - 3.0) - 1.0, 0.0, 1.0);
    return hsv.z * mix(vec3(1), pure, hsv.y);
}

void main()
{
    vec4 seen = texture(image, uv);
    vec3 plain = seen.rgb / max(seen.a, 0.001);
    vec3 hsv = toHsv(plain);
    vec3 changed = toRgb(vec3(hsv.x + _HSV.x + 360.0 * uv2.x, clamp(hsv.yz * _HSV.yz + uv2.yz, 0.0, 1.0)));
    result = vec4(mix(plain, changed, _HSV.w) * seen.a, seen.a) * color;
}
