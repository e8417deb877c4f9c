// Draws grid lines with three finer lines in between. Lines fade out before they get too dense. 'uv' is the world position.
uniform float inverted_grid_scale;   // cells per metre

float lines(float cells, float width)
{
    vec2 at = uv * cells, step = fwidth(at);
    vec2 near = 1.0 - clamp(abs(fract(at - 0.5) - 0.5) / step - (width - 1.0) / 2.0, 0.0, 1.0);
    float room = 1.0 / max(step.x, step.y);   // pixels between two lines
    return max(near.x, near.y) * smoothstep(10.0, 40.0, room);
}

void main()
{
    float strength = max(0.4 * lines(inverted_grid_scale, 1.5), 0.16 * lines(4.0 * inverted_grid_scale, 1.0));
    result = vec4(1.0, 0.957, 0.871, 1.0) * strength;
}
