namespace Mirevale.Hud.Tutorial;

/// <summary>Lets tutorial steps find an object by name.</summary>
public class TutorialObjectTag : Component
{
    /// <summary>Similar objects share a prefix that ends in "_", and each appends its number, e.g. "StuntButton_0".</summary>
    public string Tag = "";

    static readonly EngineLogger _log = new("Tutorial");

    /// <summary>Finds an object by its tag, even if it's inactive.</summary>
    public static SceneObject? Find(string tag)
    {
        if (Scenes.All<TutorialObjectTag>(includeInactive: true).Find(candidate => candidate.Tag == tag) is { } found)
            return found.Object;
        _log.Error($"Can't find object with tutorial tag '{tag}'");
        return null;
    }

    public bool Matches(string tag) => Tag.EndsWith('_') ? tag.StartsWith(Tag) : tag == Tag;
}
