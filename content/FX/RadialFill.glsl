// Shows a sector of a picture, like a slice of pie.
uniform vec4 _Area = vec4(0, 0, 1, 1);   // the picture's bottom left corner and size within its texture
uniform float _StartAngle;
uniform float _FillAngle = 180;          // from -180 (nothing) to 180 (everything)
uniform float _Mirror;
uniform float _OuterRadius = 1;

void main()
{
    vec2 position = (uv - _Area.xy) / _Area.zw * 2 - 1;
    float radius = length(position), pixel = fwidth(radius);
    float angle = (degrees(atan(position.y, position.x)) + 90 + _StartAngle) * (_Mirror > 0.5 ? -1 : 1);
    float remaining = _FillAngle + 180 - mod(angle, 360);
    float sector = _FillAngle >= 180 ? 1 : clamp(radians(remaining) * radius / pixel + 0.5, 0, 1);
    result = texture(image, uv) * color * (_FillAngle > -180 ? sector : 0) * clamp((_OuterRadius - radius) / pixel + 1, 0, 1);
}
