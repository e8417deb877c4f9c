namespace Mirevale.Stick.Skins;

/// <summary>An outfit the player has put together and named.</summary>
public class CustomSkinModel
{
    public const int MinNameLength = 4, MaxNameLength = 20;

    public string Name = "";
    public string Id = Guid.NewGuid().ToString();
    public DateTime CreateTime = Clock.UtcNow;
    public SkinData Data = new();
    public bool CanRemove = true;
}
