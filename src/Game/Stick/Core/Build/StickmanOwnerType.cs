namespace Mirevale.Stick.Core.Build;

public enum StickmanOwnerType
{
    Player = 0,
    AI = 1,

    /// <summary>For previews and displays.</summary>
    Dummy = 2,
}
