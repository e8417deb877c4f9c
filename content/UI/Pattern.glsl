// Fills a picture with itself again and again. In uv1 is the place from 0 to 1; in uv2 how many there are from bottom to top, how far they are turned, and how far
// they have drifted; in uv3 the picture's low corner in its texture and its size there; in the normal the width of the whole and of one picture, for their height.
void main()
{
    float along = cos(uv2.y), across = sin(uv2.y);
    vec2 tile = mat2(along, -across, across, along) * ((uv1.xy - 0.5) * vec2(normal.x, 1)) * uv2.x / vec2(normal.y, 1) - uv2.zw;
    result = textureGrad(image, uv3.xy + fract(tile) * uv3.zw, dFdx(tile) * uv3.zw, dFdy(tile) * uv3.zw) * color;
}
