using System.Text.RegularExpressions;
using SkiaSharp;
using static Tolvar.Shared.PublishMapResponse;

namespace Mirevale.Server.Maps;

/// <summary>A map as a player sends it in: checked, and without anything that no map needs.</summary>
public sealed partial class Submission
{
    const int MaxUnpackedBytes = 32 << 20, PictureQuality = 80;

    /// <summary>A kilobyte can unpack to one of 400 MB: never two at once.</summary>
    static readonly Lock ContentLock = new();

    static readonly TextValidatorArgs NameRule = new() { MinLength = GameCommon.MinMapNameLength, MaxLength = GameCommon.MaxMapNameLength };
    static readonly TextValidatorArgs DescriptionRule = new() { MinLength = GameCommon.MinDescriptionLength, MaxLength = GameCommon.MaxDescriptionLength, AllowEmptyString = true };

    /// <summary>As they go on, but for "Meta.json".</summary>
    public Dictionary<string, byte[]> Files { get; } = [];

    public MetaModel Meta { get; }

    public int Screenshots { get; private set; }

    public bool HasIcon => Files[MapFiles.Icon].Length > 0;

    Submission(IReadOnlyDictionary<string, byte[]> files)
    {
        Meta = new() { FileId = MapPackage.ReadMeta(files).FileId };
        MapFiles.Read(files[MapFiles.Meta], Meta);   // what is too long is refused here, not shortened
        if (YouTubeHelper.TryExtractVideoId(Meta.YouTubeUrl, out string? video))
            Meta.YouTubeUrl = YouTubeHelper.WatchUrl(video);   // a megabyte may stand around it
        lock (ContentLock)
            if (!TagUtils.PopulateFromBytes(new(), files[MapFiles.Content], out bool isWhole) || !isWhole)
                throw new InvalidDataException("Its content is damaged.");
        MapFiles.Read(files[MapFiles.Config], new ConfigModel());
        foreach (string name in (string[])[MapFiles.Config, MapFiles.Content, MapFiles.Editor])
            Files[name] = files.GetValueOrDefault(name, []);
        Files[MapFiles.Icon] = ReencodePicture(files.GetValueOrDefault(MapFiles.Icon, []));
        for (int i = 0; i < GameCommon.MaxScreenshotsPerMap; i++)
            if (ReencodePicture(files.GetValueOrDefault(MapFiles.Screenshot(i), [])) is { Length: > 0 } picture)
                Files[MapFiles.Screenshot(Screenshots++)] = picture;
        for (int i = Screenshots; i < GameCommon.MaxScreenshotsPerMap; i++)
            Files[MapFiles.Screenshot(i)] = [];
    }

    /// <summary>Null if it can't be published, and then the reason.</summary>
    public static Submission? Read(byte[] package, out Outcome refusal)
    {
        refusal = package.Length == 0 ? Outcome.FileIsEmpty : package.Length > GameCommon.MaxMapSizeBytes ? Outcome.FileIsTooBig : Outcome.Success;
        if (refusal != Outcome.Success)
            return null;
        Submission map;
        try
        {
            map = new(MapPackage.Unpack(package, MaxUnpackedBytes));
        }
        catch (Exception)   // whatever strangers put in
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

    /// <summary>So that nothing but a picture goes on. Empty for what is none, or too large.</summary>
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
