namespace Engine;

/// <summary>An asset that knows its size in bytes, including its textures on the graphics card.</summary>
interface ISized { long Size { get; } }
