namespace Mirevale.Hud.Tutorial;

/// <summary>A name by which tutorial steps can find an object, wherever it is.</summary>
public class TutorialObjectTag : Component
{
    /// <summary>Groups of similar objects share a tag that ends in "_". Each object then appends its number.</summary>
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
