namespace Mirevale.Menus.Main;

/// <summary>Where the main menu has room for buttons, as many as there are.</summary>
public enum MenuArea
{
    /// <summary>Round ones beside the counters.</summary>
    Corner,

    /// <summary>Large ones with their name.</summary>
    Named,

    /// <summary>Icons that share one ground, below the corner.</summary>
    Capsule,
}
