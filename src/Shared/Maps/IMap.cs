namespace Tolvar.Shared;

/// <summary>The data of any map, published or not.</summary>
public interface IMap
{
    Guid FileId { get; }

    string? Name { get; }

    string? Description { get; }

    List<string> Tags { get; }

    string? GameVersion { get; }

    long FileSize { get; }

    ImageData? PreviewImage { get; }

    List<ImageData>? Screenshots { get; }
}
