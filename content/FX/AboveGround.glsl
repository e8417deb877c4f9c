// Hides everything below the ground.
uniform float _Ground;

void main()
{
    if (world.y < _Ground)
        discard;
    result = texture(image, uv) * color;
}
