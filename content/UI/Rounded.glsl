// Rounds a picture's corners. uv1 has the position relative to the centre, and half the size.
const float radius = 14.0;

void main()
{
    vec2 beyond = abs(uv1.xy) - uv1.zw + radius;
    float outside = length(max(beyond, 0.0)) - radius;
    result = texture(image, uv) * color * clamp(0.5 - outside / fwidth(outside), 0.0, 1.0);
}
