using SkiaSharp;

namespace Engine;

/// <summary>New pixels for part of a texture, with one bitmap per mipmap level. The receiver must dispose of the bitmaps.</summary>
readonly record struct TexturePatch(int X, int Y, SKBitmap[] Mipmaps);
