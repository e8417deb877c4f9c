namespace Mirevale.Editor.Settings;

/// <param name="Resolution">The size of the screenshot in pixels.</param>
/// <param name="OnScreenshotOrCancel">Receives the screenshot and has to dispose it. Called with null if the player cancels.</param>
public record ScreenshotModeArgs(Vector2 Resolution, Action<Texture?> OnScreenshotOrCancel);
