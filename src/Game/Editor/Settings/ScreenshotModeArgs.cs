namespace Mirevale.Editor.Settings;

/// <param name="Resolution">The size of the picture, in pixels.</param>
/// <param name="OnScreenshotOrCancel">Called with the picture, which the callback has to dispose, or with null if the player cancels.</param>
public record ScreenshotModeArgs(Vector2 Resolution, Action<Texture?> OnScreenshotOrCancel);
