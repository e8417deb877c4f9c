namespace Mirevale.Hud.Tutorial;

/// <summary>Lets tutorial steps find an object by name.</summary>
public class TutorialObjectTag : Component
{
    /// <summary>The object's name in tutorial steps. If it ends in "_", the object's screen appends a number or an ID, e.g. "StuntButton_0".</summary>
    public string Tag = "";

    static readonly EngineLogger _log = new("Tutorial");

    /// <summary>Finds an object by its tag, even if it's inactive.</summary>
    public static SceneObject? Find(string tag)
    {
        if (Scenes.All<TutorialObjectTag>(includeInactive: true).Find(candidate => candidate.Tag == tag) is { } match)
            return match.Object;
        _log.Error($"Can't find object with tutorial tag '{tag}'");
        return null;
    }

    public bool Matches(string tag) => Tag.EndsWith('_') ? tag.StartsWith(Tag) : tag == Tag;
}
