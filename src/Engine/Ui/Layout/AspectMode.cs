namespace Engine;

public enum AspectMode
{
    None = 0,
    WidthFromHeight = 1,
    HeightFromWidth = 2,

    /// <summary>As large as fits into the room it has.</summary>
    Inside = 3,

    /// <summary>As small as covers the room it has.</summary>
    Cover = 4,
}
