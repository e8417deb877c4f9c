namespace Mirevale.Ui.Media.Loading;

/// <summary>Loads images from one type of source, such as files or URLs.</summary>
interface IImageLoadingStrategy
{
    /// <summary>Whether the caller has to dispose of the texture. If false, the texture may be shared.</summary>
    bool IsOwnedByCaller { get; }

    /// <summary>Loads the image. Throws if it doesn't exist.</summary>
    Task<Sprite> LoadAsync(ImageData imageData, CancellationToken token);

    static Sprite CreateSprite(Texture? texture) => texture == null ? throw new FormatException("The data isn't an image.") : new(texture);
}
