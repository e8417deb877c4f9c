// Draws a path on a campaign map: dashes as far as it has been walked or unlocked, dots beyond. Lengths are in metres.
uniform float _Length, _Width, _DashLength, _DashSpace, _Mask, _Open, _Dots;
uniform vec4 _Color, _ColorMask;
const vec3 ink = vec3(0.137, 0.098, 0.259), dust = vec3(0.702, 0.663, 0.408);
const float body = 0.088, rim = 0.165, dot_size = 0.078, dot_step = 0.43;

float cover(float distance, float pixel) { return clamp(0.5 - distance / pixel, 0.0, 1.0); }

// Returns the distance from the middle of the current segment. Adjusts the segment length so that a whole number of them fits into the path.
float from_middle(float x, float step)
{
    step = _Length / max(1.0, round(_Length / step));
    return abs(mod(x, step) - step / 2.0);
}

void main()
{
    vec2 at = vec2(uv.x * _Length, (uv.y - 0.5) * _Width);
    float pixel = fwidth(at.y), dashed = cover(at.x - max(_Mask, _Open), pixel);
    float dash = length(vec2(max(from_middle(at.x, _DashLength + _DashSpace) - _DashLength / 2.0, 0.0), at.y));
    vec3 paint = mix(ink, at.x < _Mask ? _ColorMask.rgb : _Color.rgb, cover(dash - body, pixel));
    float point = length(vec2(from_middle(at.x, dot_step), at.y));
    result = color.a * (vec4(paint, 1) * cover(dash - rim, pixel) * dashed + vec4(dust, 1) * _Dots * cover(point - dot_size, pixel) * (1.0 - dashed));
}
