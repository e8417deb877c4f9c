namespace Engine;

/// <summary>Makes a rectangle as large as what it holds, around its pivot.</summary>
public sealed class FitContent : LayoutComponent
{
    public bool Width { get; set => Set(ref field, value); }
    public bool Height { get; set => Set(ref field, value); } = true;
}
