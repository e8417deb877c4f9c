namespace Mirevale.Menus.Preview;

/// <summary>Determines which dimension of the area has to fit its part of the window exactly.</summary>
public enum CameraFitMode
{
    Width = 0,
    Height = 1,

    /// <summary>Whichever allows the closer view. Fills that part of the window, but may crop the area.</summary>
    Shrink = 2,

    /// <summary>Whichever needs the wider view. Always shows the whole area.</summary>
    Expand = 3,
}
