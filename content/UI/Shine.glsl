// A band of light that is brightest on bright colours and invisible on ink. uv2 has the position from 0 to 1, the band's progress from -1 to 1, and its direction. uv3 has half the band's width, and its strength.
const float max_strength = 0.8;   // keeps light text readable

void main()
{
    vec4 texel = texture(image, uv);
    vec2 aspect = vec2(1, fwidth(uv2.x) / fwidth(uv2.y)), direction = vec2(cos(uv2.w), sin(uv2.w));
    float reach = dot(aspect, abs(direction)) / 2.0 + uv3.x;
    float distance = abs(dot((uv2.xy - 0.5) * aspect, direction) - uv2.z * reach) / uv3.x;
    result = vec4(max_strength * max(texel.r, max(texel.g, texel.b)) * uv3.y * color.a * smoothstep(1.0, 0.6, distance));
}
