// A slanted band of light that moves across a picture from left to right.
uniform vec4 _Area = vec4(0, 0, 1, 1);   // the picture's bottom left corner and size within its texture
uniform sampler2D _ShineGradientTex;     // colours across the band
uniform float _ShinePercent;             // position of the band, which is invisible at 0 and 1
uniform float _ShineIntensity;
uniform float _ShineThickness;           // fraction of the picture's width

void main()
{
    vec4 texel = texture(image, uv) * color;
    vec2 position = (uv - _Area.xy) / _Area.zw;
    float slant = 0.3, margin = slant + _ShineThickness / 2;
    float offset = position.x - slant * (2 * position.y - 1) - mix(-margin, 1 + margin, _ShinePercent);
    vec4 light = texture(_ShineGradientTex, vec2(clamp(offset / _ShineThickness + 0.5, 0, 1), 0.5)) * _ShineIntensity;
    result = vec4(texel.rgb * (1 - light.a) + light.rgb * texel.a, texel.a);
}
