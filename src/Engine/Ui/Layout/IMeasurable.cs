namespace Engine;

/// <summary>Something with a natural size, such as text, a row or a column.</summary>
interface IMeasurable
{
    SizeRequest Width { get; }
    SizeRequest HeightFor(float width);
}
