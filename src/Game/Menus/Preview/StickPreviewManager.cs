namespace Mirevale.Menus.Preview;

/// <summary>Makes the figures that show what the player wears and owns.</summary>
public class StickPreviewManager : Component
{
    internal const string Folder = "Prefabs/Previews/";

    public static StickPreviewManager Inst;

    public void Init() => Inst = this;

    /// <summary>One of its kind, such as "shop", in the running scene.</summary>
    public StickPreview Create(string id) => Assets.Get<Template>(Folder + id)!.Create<StickPreview>();
}
