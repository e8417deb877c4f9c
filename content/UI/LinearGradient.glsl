// Multiplies a picture by a gradient. uv1 is the position within the picture, from 0 to 1.
uniform sampler2D _GradientTex;
uniform float _Angle;
uniform float _NoiseForce;
uniform float _NoiseScale;

void main()
{
    vec2 direction = vec2(cos(_Angle), sin(_Angle));
    float noise = fract(sin(dot(floor(screen * _NoiseScale), vec2(12.9898, 78.233))) * 43758.5453) - 0.5;
    float position = dot(uv1.xy - 0.5, direction) / (abs(direction.x) + abs(direction.y)) + 0.5 + noise * _NoiseForce;
    result = texture(image, uv) * color * texture(_GradientTex, vec2(position, 0.5));
}
