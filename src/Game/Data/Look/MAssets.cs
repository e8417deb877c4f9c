using Mirevale.DevTools;
using Mirevale.LevelObjects;

namespace Mirevale.Data.Look;

/// <summary>The look that all features share: colours, button styles, sprites and curves by name.</summary>
public partial class MAssets : SingletonDataAsset<MAssets>
{
    const string LevelIcons = "LevelIcons";

    readonly Dictionary<string, Dictionary<string, string>> _atlases = [];
    readonly Dictionary<string, string> _sprites = [];

    public Dictionary<string, Color> NamedColors = [];
    public Dictionary<string, MButtonStyle> ButtonStyles = [];
    public Dictionary<string, Curve> Curves = [];

    /// <summary>Shown in the place of a sprite that is missing.</summary>
    public Sprite ErrorSprite;

    /// <summary>Folders of sprites that have an id.</summary>
    public List<string> UiAtlases = [];

    public static IReadOnlyDictionary<string, Color> colors => inst.NamedColors;

    public List<SO_WorldInfo> worldsInfo { get; private set; } = [];

    /// <summary>White if there is none.</summary>
    public static Color GetColor(string key) => colors.TryGetValue(key, out Color color) ? color : Color.White;

    public static MButtonStyle? GetButtonStyle(string key) => inst.ButtonStyles.GetValueOrDefault(key);

    public static Template? GetTemplate(string path) => Assets.Get<Template>($"Prefabs/{path}");

    /// <summary>An id is the sprite's atlas and name, "UI/Button_1". Large pictures lie beside the atlases and have only a name.</summary>
    public static Sprite GetSprite(string id)
    {
        if (inst._sprites.TryGetValue(id, out string? path))
            return Load(path);
        if (Assets.Has<Sprite>($"Sprites/{id}"))
            return Load($"Sprites/{id}");
        EngineLog.Error($"Can't find sprite with id '{id}' in atlasses!");
        EngineLog.Error($"Can't find sprite with id '{id}' in m_sprite lists, falling back to ErrorSprite");
        return inst.ErrorSprite;
    }

    /// <summary>An atlas is a folder below "Sprites".</summary>
    public Sprite GetSprite(string atlasName, string? spriteName) =>
        spriteName != null && Atlas(atlasName).TryGetValue(spriteName, out string? path) ? Load(path) : ErrorSprite;

    public Sprite GetLevelIcon(string? iconName) => GetSprite(LevelIcons, iconName);

    /// <summary>One that is 1 everywhere if there is none.</summary>
    public Curve GetCurve(string id)
    {
        if (Curves.TryGetValue(id, out Curve? curve))
            return curve;
        EngineLog.Error($"Curve with id '{id}' is not found!");
        return new Curve([new(0, 1), new(1, 1)]);
    }

    protected override void Init()
    {
        LoadProfiler.Mark("MAssets start");
        foreach (string atlas in UiAtlases)
            foreach ((string name, string path) in Atlas(atlas))
                _sprites.Add($"{atlas}/{name}", path);
        LoadProfiler.Mark("MAssets sprites end");
        worldsInfo = Assets.All<SO_WorldInfo>("WorldsInfo");
        LoadProfiler.Mark("MAssets end");
    }

    /// <summary>The paths of its sprites by their names.</summary>
    Dictionary<string, string> Atlas(string atlasName)
    {
        if (_atlases.TryGetValue(atlasName, out Dictionary<string, string>? known))
            return known;
        Dictionary<string, string> sprites = _atlases[atlasName] = [];
        foreach (string path in Assets.Paths<Sprite>($"Sprites/{atlasName}"))
        {
            string name = path[(path.LastIndexOfAny(['/', '#']) + 1)..];
            if (!sprites.TryAdd(name, path))
                EngineLog.Error($"Duplicate sprite names in Atlas! ({atlasName}/{name})");
        }
        return sprites;
    }

    static Sprite Load(string path) => Assets.Get<Sprite>(path) ?? inst.ErrorSprite;
}
