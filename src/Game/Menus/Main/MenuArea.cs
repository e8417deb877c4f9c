namespace Mirevale.Menus.Main;

/// <summary>A group of buttons on the main menu.</summary>
public enum MenuArea
{
    /// <summary>Round buttons beside the currency counters.</summary>
    Corner,

    /// <summary>Large buttons with text.</summary>
    Named,

    /// <summary>Small icons on a shared background, below <see cref="Corner"/>.</summary>
    Capsule,
}
