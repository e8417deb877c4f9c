using SkiaSharp;

namespace Engine;

/// <summary>New pixels for a part of a texture, for each of its levels. Whoever takes them disposes them.</summary>
readonly record struct Patch(int X, int Y, SKBitmap[] Levels);
