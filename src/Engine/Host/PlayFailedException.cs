namespace Engine;

/// <summary>Thrown when the game doesn't do what a script or a test expects.</summary>
public sealed class PlayFailedException(string message) : Exception(message);
