// Draws the hue, saturation, value and opacity given in uv1. On a colour wheel, the hue comes from uv2, the position relative to the centre.
void main()
{
    vec4 hsva = uv1;
    float cover = texture(image, uv).a * color.a;
    if (uv2.z > 0.0)
    {
        float way = length(uv2.xy);
        hsva.x = atan(uv2.y, uv2.x) / 6.2831853;
        cover *= clamp(0.5 + (0.1 - abs(way - 0.88)) / fwidth(way), 0.0, 1.0);
    }
    vec3 pure = clamp(abs(mod(hsva.x * 6.0 + vec3(0, 4, 2), 6.0) - 3.0) - 1.0, 0.0, 1.0);
    vec2 square = floor(screen / 8.0);
    vec3 ground = vec3(mod(square.x + square.y, 2.0) < 0.5 ? 0.4 : 0.65);
    result = vec4(mix(ground, hsva.z * mix(vec3(1), pure, hsva.y), hsva.w), 1) * cover;
}
