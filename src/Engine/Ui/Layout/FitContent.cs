namespace Engine;

/// <summary>Resizes a rectangle to fit its content, around its pivot.</summary>
public sealed class FitContent : LayoutComponent
{
    public bool Width { get; set => Set(ref field, value); }
    public bool Height { get; set => Set(ref field, value); } = true;
}
