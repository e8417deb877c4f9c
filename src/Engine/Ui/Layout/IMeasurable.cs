namespace Engine;

/// <summary>What has a size of its own: a text, a row, a column.</summary>
interface IMeasurable
{
    SizeRequest Width { get; }
    SizeRequest HeightFor(float width);
}
