namespace Mirevale.Ui.Media.Videos;

/// <param name="VideoDimensions">In pixels.</param>
public record VideoLoaderResult((int Width, int Height) VideoDimensions);
