namespace Mirevale.Menus.Preview;

/// <summary>Determines which side of the area has to fit the available part of the window exactly.</summary>
public enum CameraFitMode
{
    Width = 0,
    Height = 1,

    /// <summary>The side that allows the closer view. Fills all of the available part, but may crop the area.</summary>
    Shrink = 2,

    /// <summary>The side that needs the wider view. Shows the whole area.</summary>
    Expand = 3,
}
