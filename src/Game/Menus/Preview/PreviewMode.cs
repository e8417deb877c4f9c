namespace Mirevale.Menus.Preview;

/// <summary>What a preview is about, which decides how near one sees it.</summary>
public enum PreviewMode
{
    None = 0,
    Stick = 1,
    Vehicle = 2,
    Weapon = 3,
}
