namespace Mirevale.Menus.Preview;

/// <summary>The focus of a preview. Determines how close the camera is.</summary>
public enum PreviewMode
{
    None = 0,
    Stick = 1,
    Vehicle = 2,
    Weapon = 3,
}
