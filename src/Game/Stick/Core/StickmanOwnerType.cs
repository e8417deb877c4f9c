namespace Mirevale.Stick.Core;

public enum StickmanOwnerType
{
    Player = 0,
    AI = 1,

    /// <summary>For previews and displays.</summary>
    Dummy = 2,
}
