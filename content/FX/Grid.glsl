// Draws grid lines with three finer lines in between. Lines fade out before they get too dense. 'uv' is the world position.
uniform float inverted_grid_scale;   // cells per metre

float lines(float cells, float width)
{
    vec2 position = uv * cells, step = fwidth(position);
    vec2 coverage = 1.0 - clamp(abs(fract(position - 0.5) - 0.5) / step - (width - 1.0) / 2.0, 0.0, 1.0);
    float spacing = 1.0 / max(step.x, step.y);   // pixels between two lines
    return max(coverage.x, coverage.y) * smoothstep(10.0, 40.0, spacing);
}

void main()
{
    float strength = max(0.4 * lines(inverted_grid_scale, 1.5), 0.16 * lines(4.0 * inverted_grid_scale, 1.0));
    result = vec4(1.0, 0.957, 0.871, 1.0) * strength;
}
