namespace Mirevale.Ui.Media.Loading;

/// <summary>Gets pictures from one kind of place.</summary>
interface IImageLoadingStrategy
{
    /// <summary>Whoever shows the picture disposes it; otherwise others show it too.</summary>
    bool IsOwnedByCaller { get; }

    /// <summary>Fails if there is none.</summary>
    Task<Sprite> LoadAsync(ImageData imageData, CancellationToken token);

    static Sprite CreateSprite(Texture? texture) => texture == null ? throw new FormatException("It is no picture.") : new(texture);
}
