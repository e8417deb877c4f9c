using Mirevale.Core.Profiling;
using Mirevale.Gameplay.Worlds;

namespace Mirevale.Data.AssetRefs;

/// <summary>Provides colours, button styles, sprites and animation curves by name.</summary>
public partial class MAssets : SingletonDataAsset<MAssets>
{
    static readonly EngineLogger _log = new("MAssets");
    static readonly string[] AtlasFolders = ["UI", "Sprites"];   // folders whose sprites can be found by ID

    readonly Dictionary<string, string> _sprites = [];   // sprite paths by ID

    public Dictionary<string, Color> NamedColors = [];
    public Dictionary<string, MButtonStyle> ButtonStyles = [];
    public Dictionary<string, Curve> Curves = [];
    public Sprite ErrorSprite;   // replaces missing sprites

    public static IReadOnlyDictionary<string, Color> colors => inst.NamedColors;

    public List<SO_WorldInfo> worldsInfo { get; private set; } = [];

    /// <summary>Returns a named colour, or white if there is none.</summary>
    public static Color GetColor(string key) => colors.TryGetValue(key, out Color color) ? color : Color.White;

    public static MButtonStyle? GetButtonStyle(string key) => inst.ButtonStyles.GetValueOrDefault(key);

    public static Template? GetTemplate(string path) => Assets.Get<Template>($"Prefabs/{path}");

    /// <summary>Returns a sprite by its folder and name, such as "UI/Button_1".</summary>
    public static Sprite GetSprite(string id)
    {
        if (inst.FindSprite(id) is { } sprite)
            return sprite;
        _log.Error($"Can't find sprite with id '{id}' in atlasses!");
        _log.Error($"Can't find sprite with id '{id}' in m_sprite lists, falling back to ErrorSprite");
        return inst.ErrorSprite;
    }

    public Sprite GetSprite(string atlasName, string? spriteName) => FindSprite($"{atlasName}/{spriteName}") ?? ErrorSprite;

    public Sprite GetLevelIcon(string? iconName) => GetSprite("LevelIcons", iconName);

    /// <summary>Returns a curve by name, or a curve that is always 1 if there is none.</summary>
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
        foreach (string path in AtlasFolders.SelectMany(Assets.Paths<Sprite>))
            if (!_sprites.TryAdd(GetSpriteId(path), path))
                _log.Error($"Duplicate sprite names in Atlas! ({GetSpriteId(path)})");
        LoadProfiler.Mark("MAssets sprites end");
        worldsInfo = Assets.All<SO_WorldInfo>("WorldsInfo");
        LoadProfiler.Mark("MAssets end");
    }

    /// <summary>Finds a sprite by ID and loads it if necessary.</summary>
    Sprite? FindSprite(string id) => _sprites.TryGetValue(id, out string? path) ? Assets.Get<Sprite>(path) : null;

    /// <summary>Returns a sprite's ID, which omits the sprite sheet: "UI/tricks#trick.BackFlip" becomes "UI/trick.BackFlip".</summary>
    static string GetSpriteId(string path) => path.Replace("Sprites/", "").Split('/', '#') is [var atlas, .., var name] ? $"{atlas}/{name}" : Path.GetFileName(path);
}
