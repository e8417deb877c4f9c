namespace Mirevale.Stick.Skins;

/// <summary>A piece of clothing on a limb.</summary>
[NotBuilt]
public class OutfitItem : Component
{
    public string targetLimbName;

    /// <summary>The bare limb stays visible under it.</summary>
    public bool showParentGraphics;

    public virtual void ShowGraphics(bool show)
    {
    }
}
