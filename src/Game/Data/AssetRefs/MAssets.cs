using Mirevale.Core.Profiling;
using Mirevale.Gameplay.Worlds;

namespace Mirevale.Data.AssetRefs;

/// <summary>The look that all features share: colours, button styles, sprites and curves by name.</summary>
public partial class MAssets : SingletonDataAsset<MAssets>
{
    static readonly EngineLogger _log = new("MAssets");

    /// <summary>Folders whose pictures have ids.</summary>
    static readonly string[] Atlases = ["UI", "Sprites"];

    /// <summary>Their paths by their ids.</summary>
    readonly Dictionary<string, string> _sprites = [];

    public Dictionary<string, Color> NamedColors = [];
    public Dictionary<string, MButtonStyle> ButtonStyles = [];
    public Dictionary<string, Curve> Curves = [];

    /// <summary>Shown in the place of a sprite that is missing.</summary>
    public Sprite ErrorSprite;

    public static IReadOnlyDictionary<string, Color> colors => inst.NamedColors;

    public List<SO_WorldInfo> worldsInfo { get; private set; } = [];

    /// <summary>White if there is none.</summary>
    public static Color GetColor(string key) => colors.TryGetValue(key, out Color color) ? color : Color.White;

    public static MButtonStyle? GetButtonStyle(string key) => inst.ButtonStyles.GetValueOrDefault(key);

    public static Template? GetTemplate(string path) => Assets.Get<Template>($"Prefabs/{path}");

    /// <summary>By an id such as "UI/Button_1": the sprite's folder and its name.</summary>
    public static Sprite GetSprite(string id)
    {
        if (inst.Find(id) is { } sprite)
            return sprite;
        _log.Error($"Can't find sprite with id '{id}' in atlasses!");
        _log.Error($"Can't find sprite with id '{id}' in m_sprite lists, falling back to ErrorSprite");
        return inst.ErrorSprite;
    }

    public Sprite GetSprite(string atlasName, string? spriteName) => Find($"{atlasName}/{spriteName}") ?? ErrorSprite;

    public Sprite GetLevelIcon(string? iconName) => GetSprite("LevelIcons", iconName);

    /// <summary>One that is 1 everywhere if there is none.</summary>
    public Curve GetCurve(string id)
    {
        if (Curves.TryGetValue(id, out Curve? curve))
            return curve;
        _log.Error($"Curve with id '{id}' is not found!");
        return new Curve([new(0, 1), new(1, 1)]);
    }

    protected override void Init()
    {
        LoadProfiler.Mark("MAssets start");
        foreach (string path in Atlases.SelectMany(Assets.Paths<Sprite>))
            if (!_sprites.TryAdd(IdOf(path), path))
                _log.Error($"Duplicate sprite names in Atlas! ({IdOf(path)})");
        LoadProfiler.Mark("MAssets sprites end");
        worldsInfo = Assets.All<SO_WorldInfo>("WorldsInfo");
        LoadProfiler.Mark("MAssets end");
    }

    /// <summary>Pictures are drawn when they are first wanted.</summary>
    Sprite? Find(string id) => _sprites.TryGetValue(id, out string? path) ? Assets.Get<Sprite>(path) : null;

    /// <summary>A sheet in an atlas doesn't show: "UI/tricks#trick.BackFlip" is "UI/trick.BackFlip", "Sprites/TextIcons#Coins" is "TextIcons/Coins".</summary>
    static string IdOf(string path) => path.Replace("Sprites/", "").Split('/', '#') is [var atlas, .., var name] ? $"{atlas}/{name}" : Path.GetFileName(path);
}
