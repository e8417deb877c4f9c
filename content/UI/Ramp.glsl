// Recolours a picture: red becomes the vertex colour, green a lighter tone of it, blue a darker tone, and black the ink of the outlines.
const vec3 ink = vec3(0.137, 0.098, 0.259);
uniform float _Light;

void main()
{
    vec4 masks = texture(image, uv);
    vec3 base = mix(color.rgb / max(color.a, 0.001), vec3(1), _Light);
    vec3 light = mix(base, vec3(1), 0.35);
    vec3 shade = base * vec3(clamp(0.66 + 0.28 * (base.r - base.b), 0.55, 0.9), 0.55 + 0.25 * max(0.0, base.g - min(base.r, base.b)), 0.76);
    float outline = masks.a - masks.r - masks.g - masks.b;
    result = vec4(masks.r * base + masks.g * light + masks.b * shade + outline * ink, masks.a) * color.a;
}
