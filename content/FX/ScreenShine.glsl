// A slanted band of light that moves across the screen, but is only visible on objects with this shader.
uniform vec2 pixels;                        // screen size
uniform sampler2D _ScreenShineGradientTex;  // colours across the band
uniform float _ScreenShinePercent;          // position of the band, from 0 (left edge) to 1 (right edge)
uniform float _ScreenShineIntensity;
uniform float _ScreenShineThickness;        // fraction of the screen width

void main()
{
    vec4 texel = texture(image, uv) * color;
    float offset = (screen.x - 0.4 * (screen.y - pixels.y / 2)) / pixels.x - _ScreenShinePercent;
    vec4 light = texture(_ScreenShineGradientTex, vec2(clamp(offset / _ScreenShineThickness + 0.5, 0, 1), 0.5)) * _ScreenShineIntensity;
    result = vec4(texel.rgb * (1 - light.a) + light.rgb * texel.a, texel.a);
}
