using System.Text.RegularExpressions;
using SkiaSharp;
using static Tolvar.Shared.PublishMapResponse;

namespace Mirevale.Server.Maps;

/// <summary>An uploaded map, validated and stripped of everything a map doesn't need.</summary>
public sealed partial class MapSubmission
{
    const int MaxUnpackedBytes = 32 << 20, PictureQuality = 80;

    /// <summary>Ensures that only one map is parsed at a time, because a kilobyte can unpack to a 400 MB tree.</summary>
    static readonly Lock ContentLock = new();

    static readonly TextValidatorArgs NameRule = new() { MinLength = GameCommon.MinMapNameLength, MaxLength = GameCommon.MaxMapNameLength };
    static readonly TextValidatorArgs DescriptionRule = new() { MinLength = GameCommon.MinDescriptionLength, MaxLength = GameCommon.MaxDescriptionLength, AllowEmptyString = true };

    /// <summary>The files to store, except "Meta.json".</summary>
    public Dictionary<string, byte[]> Files { get; } = [];

    public MetaModel Meta { get; }

    public int Screenshots { get; private set; }

    public bool HasIcon => Files[MapFiles.Icon].Length > 0;

    MapSubmission(IReadOnlyDictionary<string, byte[]> files)
    {
        Meta = new() { FileId = MapPackage.ReadMeta(files).FileId };
        MapFiles.Read(files[MapFiles.Meta], Meta);   // read again without shortening the texts, so overlong texts are rejected
        if (YouTubeHelper.TryExtractVideoId(Meta.YouTubeUrl, out string? video))
            Meta.YouTubeUrl = YouTubeHelper.GetWatchUrl(video);   // drop everything around the link, which could be a megabyte of text
        lock (ContentLock)
            if (!TagUtils.PopulateFromBytes(new(), files[MapFiles.Content], out bool isWhole) || !isWhole)
                throw new InvalidDataException("The map's content is damaged.");
        MapFiles.Read(files[MapFiles.Config], new ConfigModel());
        foreach (string name in (string[])[MapFiles.Config, MapFiles.Content, MapFiles.Editor])
            Files[name] = files.GetValueOrDefault(name, []);
        Files[MapFiles.Icon] = ReencodePicture(files.GetValueOrDefault(MapFiles.Icon, []));
        for (int i = 0; i < GameCommon.MaxScreenshotsPerMap; i++)
            if (ReencodePicture(files.GetValueOrDefault(MapFiles.GetScreenshotName(i), [])) is { Length: > 0 } picture)
                Files[MapFiles.GetScreenshotName(Screenshots++)] = picture;
        for (int i = Screenshots; i < GameCommon.MaxScreenshotsPerMap; i++)
            Files[MapFiles.GetScreenshotName(i)] = [];
    }

    /// <summary>Parses and validates a package. If it can't be published, returns null and the reason.</summary>
    public static MapSubmission? Read(byte[] package, out Outcome refusal)
    {
        refusal = package.Length == 0 ? Outcome.FileIsEmpty : package.Length > GameCommon.MaxMapSizeBytes ? Outcome.FileIsTooBig : Outcome.Success;
        if (refusal != Outcome.Success)
            return null;
        MapSubmission map;
        try
        {
            map = new(MapPackage.Unpack(package, MaxUnpackedBytes));
        }
        catch (Exception)   // uploads can contain anything
        {
            refusal = Outcome.FailedToParseMapFile;
            return null;
        }
        refusal = map.Validate();
        return refusal == Outcome.Success ? map : null;
    }

    Outcome Validate()
    {
        if (!IsValid(Meta.Name, NameRule) || string.IsNullOrWhiteSpace(NetworkUtils.ToOneLine(Meta.Name, GameCommon.MaxMapNameLength))
            || !IsValid(Meta.Description, DescriptionRule) || Meta.PublishingPrice is < GameCommon.MinMapPrice or > GameCommon.MaxMapPrice
            || Meta.Tags.Count > GameCommon.MaxTagsPerMap || !Meta.Tags.TrueForAll(static tag => tag != null && WordPattern.IsMatch(tag)) || !WordPattern.IsMatch(Meta.Lang ?? "") || Meta.GameVersion?.Length > 20)
            return Outcome.MetadataIsIncorrect;
        if (!string.IsNullOrEmpty(Meta.YouTubeUrl) && !YouTubeHelper.TryExtractVideoId(Meta.YouTubeUrl, out _))
            return Outcome.YouTubeLinkFailedToVerify;
        return Outcome.Success;
    }

    static bool IsValid(string? text, TextValidatorArgs rule) => new TextValidator_Relaxed().Validate(text, rule).Result == TextValidateResultType.Success;

    /// <summary>Re-encodes a picture to strip anything else from the file. Returns an empty array if it isn't a picture or is too large.</summary>
    static byte[] ReencodePicture(byte[] bytes)
    {
        using var codec = SKCodec.Create(new MemoryStream(bytes));
        if (codec == null || Math.Max(codec.Info.Width, codec.Info.Height) > GameCommon.MaxPictureSide)
            return [];
        using var picture = SKBitmap.Decode(codec);
        using SKData? encoded = picture?.Encode(SKEncodedImageFormat.Jpeg, PictureQuality);
        return encoded?.ToArray() ?? [];
    }

    [GeneratedRegex(@"^[\w-]{0,20}\z")]
    private static partial Regex WordPattern { get; }
}
