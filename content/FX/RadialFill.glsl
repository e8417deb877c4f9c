// Shows a part of a round picture, like a slice of a cake.
uniform vec4 _Area = vec4(0, 0, 1, 1);   // the picture's low corner in its texture, and its size there
uniform float _StartAngle;
uniform float _FillAngle = 180;          // from -180 for nothing to 180 for all
uniform float _Mirror;
uniform float _OuterRadius = 1;

void main()
{
    vec2 place = (uv - _Area.xy) / _Area.zw * 2 - 1;
    float radius = length(place), pixel = fwidth(radius);
    float angle = (degrees(atan(place.y, place.x)) + 90 + _StartAngle) * (_Mirror > 0.5 ? -1 : 1);
    float left = _FillAngle + 180 - mod(angle, 360);
    float inside = _FillAngle >= 180 ? 1 : clamp(radians(left) * radius / pixel + 0.5, 0, 1);
    result = texture(image, uv) * color * (_FillAngle > -180 ? inside : 0) * clamp((_OuterRadius - radius) / pixel + 1, 0, 1);
}
