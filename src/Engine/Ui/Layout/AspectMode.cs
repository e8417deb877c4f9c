namespace Engine;

public enum AspectMode
{
    None = 0,
    WidthFromHeight = 1,
    HeightFromWidth = 2,

    /// <summary>As large as possible without exceeding the available space.</summary>
    Inside = 3,

    /// <summary>As small as possible while covering the available space.</summary>
    Cover = 4,
}
