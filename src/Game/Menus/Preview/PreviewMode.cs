namespace Mirevale.Menus.Preview;

/// <summary>What a preview focuses on, which determines how close the camera is.</summary>
public enum PreviewMode
{
    None = 0,
    Stick = 1,
    Vehicle = 2,
    Weapon = 3,
}
