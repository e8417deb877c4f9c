namespace Mirevale.Hud.Tutorial;

/// <summary>The name under which the tutorial finds an object, wherever it stands.</summary>
public class TutorialObjectTag : Component
{
    /// <summary>Where there are several of a kind it ends in "_", and each adds its number.</summary>
    public string Tag = "";

    static readonly EngineLogger _log = new("Tutorial");

    /// <summary>Also one that isn't seen yet.</summary>
    public static SceneObject? Find(string tag)
    {
        if (Scenes.All<TutorialObjectTag>(includeInactive: true).Find(one => one.Tag == tag) is { } found)
            return found.Object;
        _log.Error($"Can't find object with tutorial tag '{tag}'");
        return null;
    }

    public bool Includes(string tag) => Tag.EndsWith('_') ? tag.StartsWith(Tag) : tag == Tag;
}
