namespace Mirevale.Editor.Settings;

/// <param name="Resolution">Of the picture, in pixels.</param>
/// <param name="OnScreenshotOrCancel">Null if the player has changed his mind. The picture belongs to whoever gets it.</param>
public record ScreenshotModeArgs(Vector2 Resolution, Action<Texture?> OnScreenshotOrCancel);
