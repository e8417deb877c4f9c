namespace Mirevale.Menus.Preview;

/// <summary>Creates the figures that show off outfits and equipment.</summary>
public class StickPreviewManager : Component
{
    internal const string Folder = "Prefabs/Previews/";

    public static StickPreviewManager Inst;

    readonly Dictionary<string, StickPreview> _persistentPreviews = [];

    public void Init() => Inst = this;

    /// <summary>Creates a figure in the current scene. The ID selects a template, e.g. "shop".</summary>
    public StickPreview Create(string id) => Assets.Get<Template>(Folder + id)!.Create<StickPreview>();

    /// <summary>Returns a figure that persists across scenes, creating it if necessary.</summary>
    public StickPreview GetPersistent(string id)
    {
        if (_persistentPreviews.GetValueOrDefault(id) is { } existing && existing.Exists())
            return existing;
        StickPreview preview = _persistentPreviews[id] = Create(id);
        Scenes.Persistent.Add(preview.Object);
        return preview;
    }
}
