namespace Engine;

/// <summary>An asset that knows how many bytes of memory it takes, pictures on the graphics card included.</summary>
interface ISized { long Size { get; } }
