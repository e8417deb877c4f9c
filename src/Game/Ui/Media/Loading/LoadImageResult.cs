namespace Mirevale.Ui.Media.Loading;

/// <param name="ImageSize">In pixels.</param>
public readonly record struct LoadImageResult(bool Success, Vector2 ImageSize = default);
