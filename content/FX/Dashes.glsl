// Draws a path on a campaign map: dashes as far as it has been walked or unlocked, dots beyond. Lengths are in metres.
uniform float _Length, _Width, _DashLength, _DashSpace, _Mask, _Open, _Dots;
uniform vec4 _Color, _ColorMask;
const vec3 ink = vec3(0.137, 0.098, 0.259), dust = vec3(0.702, 0.663, 0.408);
const float half_width = 0.088, half_outline_width = 0.165, dot_radius = 0.078, dot_step = 0.43;

float coverage(float distance, float pixel) { return clamp(0.5 - distance / pixel, 0.0, 1.0); }

// Returns the distance to the middle of the nearest segment. Adjusts the length of segments so a whole number of them fits the path.
float middle_distance(float x, float step)
{
    step = _Length / max(1.0, round(_Length / step));
    return abs(mod(x, step) - step / 2.0);
}

void main()
{
    vec2 position = vec2(uv.x * _Length, (uv.y - 0.5) * _Width);
    float pixel = fwidth(position.y), dashed = coverage(position.x - max(_Mask, _Open), pixel);
    float dash_distance = length(vec2(max(middle_distance(position.x, _DashLength + _DashSpace) - _DashLength / 2.0, 0.0), position.y));
    vec3 dash_color = mix(ink, position.x < _Mask ? _ColorMask.rgb : _Color.rgb, coverage(dash_distance - half_width, pixel));
    float dot_distance = length(vec2(middle_distance(position.x, dot_step), position.y));
    result = color.a * (vec4(dash_color, 1) * coverage(dash_distance - half_outline_width, pixel) * dashed + vec4(dust, 1) * _Dots * coverage(dot_distance - dot_radius, pixel) * (1.0 - dashed));
}
