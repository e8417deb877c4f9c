// A radial gradient. Texture coordinates go from 0 to 1.
uniform vec4 _Offset;
uniform float _Scale = 1;
uniform float _Stretch = 1;
uniform float _NoiseForce;
uniform float _NoiseScale;
uniform float _KeyCount = 1;
uniform float _PositionKeys[16];
uniform vec4 _ColorKeys[16];

void main()
{
    float noise = fract(sin(dot(floor(screen * _NoiseScale), vec2(12.9898, 78.233))) * 43758.5453) - 0.5;
    float distance = length((uv - 0.5 - _Offset.xy) * vec2(1, _Stretch)) * _Scale + noise * _NoiseForce;
    vec4 gradient_color = _ColorKeys[0];
    for (int i = 1; i < int(_KeyCount); i++)
        gradient_color = mix(gradient_color, _ColorKeys[i], clamp((distance - _PositionKeys[i - 1]) / (_PositionKeys[i] - _PositionKeys[i - 1]), 0.0, 1.0));
    result = vec4(gradient_color.rgb, 1) * gradient_color.a * color.a;
}
