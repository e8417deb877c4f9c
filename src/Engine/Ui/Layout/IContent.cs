namespace Engine;

/// <summary>What has a size of its own: a text, a row, a column.</summary>
interface IContent
{
    Need Width { get; }
    Need HeightFor(float width);
}
