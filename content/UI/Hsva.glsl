// Draws the hue, saturation, value and opacity given in uv1. On a colour wheel, the hue comes from uv2, the position relative to the centre.
void main()
{
    vec4 hsva = uv1;
    float coverage = texture(image, uv).a * color.a;
    if (uv2.z > 0.0)
    {
        float radius = length(uv2.xy);
        hsva.x = atan(uv2.y, uv2.x) / 6.2831853;
        coverage *= clamp(0.5 + (0.1 - abs(radius - 0.88)) / fwidth(radius), 0.0, 1.0);
    }
    vec3 hue_color = clamp(abs(mod(hsva.x * 6.0 + vec3(0, 4, 2), 6.0) - 3.0) - 1.0, 0.0, 1.0);
    vec2 cell = floor(screen / 8.0);
    vec3 checkerboard = vec3(mod(cell.x + cell.y, 2.0) < 0.5 ? 0.4 : 0.65);
    result = vec4(mix(checkerboard, hsva.z * mix(vec3(1), hue_color, hsva.y), hsva.w), 1) * coverage;
}
