// Tiles a picture. uv1 is the position from 0 to 1. uv2 has the number of tiles from bottom to top, their rotation and their scroll offset. uv3 has the picture's
// bottom left corner and size within its texture. The normal has the width-to-height ratios of the whole area and of one tile.
void main()
{
    float cosine = cos(uv2.y), sine = sin(uv2.y);
    vec2 tile = mat2(cosine, -sine, sine, cosine) * ((uv1.xy - 0.5) * vec2(normal.x, 1)) * uv2.x / vec2(normal.y, 1) - uv2.zw;
    result = textureGrad(image, uv3.xy + fract(tile) * uv3.zw, dFdx(tile) * uv3.zw, dFdy(tile) * uv3.zw) * color;
}
