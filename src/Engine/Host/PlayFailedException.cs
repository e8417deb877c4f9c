namespace Engine;

/// <summary>A play that didn't go as its script or test demands.</summary>
public sealed class PlayFailedException(string message) : Exception(message);
