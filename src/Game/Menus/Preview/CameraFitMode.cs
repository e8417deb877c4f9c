namespace Mirevale.Menus.Preview;

/// <summary>What of a place has to fit exactly.</summary>
public enum CameraFitMode
{
    Width = 0,
    Height = 1,

    /// <summary>The side that needs less: it fills all of its part of the window.</summary>
    Shrink = 2,

    /// <summary>The side that needs more: all of it is seen.</summary>
    Expand = 3,
}
