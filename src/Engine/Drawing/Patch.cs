namespace Engine;

/// <summary>New pixels for a part of a texture, one array for each of its levels.</summary>
readonly record struct Patch(int X, int Y, int Width, int Height, uint[][] Levels);
