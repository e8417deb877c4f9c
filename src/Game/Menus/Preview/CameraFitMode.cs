namespace Mirevale.Menus.Preview;

/// <summary>Determines how a camera fits an area of the world into part of the window.</summary>
public enum CameraFitMode
{
    Width = 0,
    Height = 1,

    /// <summary>Fits the width or the height, whichever brings the camera closer. Leaves no empty space, but may crop the area.</summary>
    Shrink = 2,

    /// <summary>Fits the width or the height, whichever needs the wider view. Always shows the whole area.</summary>
    Expand = 3,
}
