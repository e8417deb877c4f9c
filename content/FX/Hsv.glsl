// Adjusts colours. _HSV has the hue shift in degrees, factors for saturation and value, and the strength of the effect. Wide vertices can add their own shift in uv2.
uniform vec4 _HSV = vec4(0, 1, 1, 1);

vec3 toHsv(vec3 c)
{
    float maximum = max(c.r, max(c.g, c.b)), chroma = maximum - min(c.r, min(c.g, c.b));
    if (chroma == 0.0)
        return vec3(0, 0, maximum);
    float hue = maximum == c.r ? (c.g - c.b) / chroma : maximum == c.g ? 2.0 + (c.b - c.r) / chroma : 4.0 + (c.r - c.g) / chroma;
    return vec3(hue * 60.0, chroma / maximum, maximum);
}

vec3 toRgb(vec3 hsv)
{
    vec3 hue_color = clamp(abs(mod(hsv.x / 60.0 + vec3(0, 4, 2), 6.0) - 3.0) - 1.0, 0.0, 1.0);
    return hsv.z * mix(vec3(1), hue_color, hsv.y);
}

void main()
{
    vec4 texel = texture(image, uv);
    vec3 original = texel.rgb / max(texel.a, 0.001);
    vec3 hsv = toHsv(original);
    vec3 changed = toRgb(vec3(hsv.x + _HSV.x + 360.0 * uv2.x, clamp(hsv.yz * _HSV.yz + uv2.yz, 0.0, 1.0)));
    result = vec4(mix(original, changed, _HSV.w) * texel.a, texel.a) * color;
}
