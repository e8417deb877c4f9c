// Flat-coloured water with a cream line along its rippling surface, outlined in ink to stand out from a similar background, and glints drifting below. 'uv' is the distance along the surface and the depth.
uniform float _waveScale, _noiseScale, _distortionTimeScale;

const vec3 cream = vec3(1.0, 0.957, 0.871), ink = vec3(0.137, 0.098, 0.259);
const float outline_width = 0.04, line_width = 0.12, glint_radius = 0.045;
const vec2 cell = vec2(1.9, 0.3);

// Draws a rounded bar in some cells of the top three rows.
float glint(vec2 position, float time)
{
    float row = floor(position.y / cell.y);
    position.x += row * 0.8 + 0.15 * time * (mod(row, 2.0) * 2.0 - 1.0);
    float column = floor(position.x / cell.x), chance = fract(sin(column * 12.9898 + row * 78.233) * 43758.5453);
    vec2 offset = abs(position - (vec2(column, row) + 0.5) * cell);
    float outside = length(vec2(max(offset.x - 0.15 - 0.5 * chance, 0.0), offset.y)) - glint_radius;
    return row >= 0.0 && row < 3.0 && chance > 0.35 ? clamp(0.5 - outside / fwidth(offset.y), 0.0, 1.0) : 0.0;
}

void main()
{
    float time = gameTime * _distortionTimeScale;
    float depth = uv.y - 0.02 * _waveScale * (2.0 + sin(world.x * 1.7 + time * 1.6) + sin(world.x * 3.1 - time * 2.3));
    float pixel = fwidth(world.y), edge = clamp(0.5 + depth / pixel, 0.0, 1.0), surface = clamp(0.5 + (line_width - depth) / pixel, 0.0, 1.0);
    vec3 line = mix(cream, ink, clamp(0.5 + (outline_width - depth) / pixel, 0.0, 1.0));
    vec3 tint = color.rgb / max(color.a, 0.001);
    vec3 water = mix(tint, vec3(1), 0.45 * glint(vec2(world.x, depth - 0.12) * _noiseScale, time));
    float alpha = mix(color.a, 1.0, surface);
    result = vec4(mix(water, line, surface), 1) * alpha * edge;
}
