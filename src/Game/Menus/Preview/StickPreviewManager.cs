namespace Mirevale.Menus.Preview;

/// <summary>Makes the figures that show what the player wears and owns.</summary>
public class StickPreviewManager : Component
{
    internal const string Folder = "Prefabs/Previews/";

    public static StickPreviewManager Inst;

    readonly Dictionary<string, StickPreview> _persistent = [];

    public void Init() => Inst = this;

    /// <summary>One of its kind, such as "shop", in the running scene.</summary>
    public StickPreview Create(string id) => Assets.Get<Template>(Folder + id)!.Create<StickPreview>();

    /// <summary>The same one each time, in whatever scene.</summary>
    public StickPreview GetPersistent(string id)
    {
        if (_persistent.GetValueOrDefault(id) is { } kept && kept.Exists())
            return kept;
        StickPreview preview = _persistent[id] = Create(id);
        Scenes.Persistent.Add(preview.Object);
        return preview;
    }
}
