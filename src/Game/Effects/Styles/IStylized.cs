namespace Mirevale.Effects.Styles;

/// <summary>Something that takes its colours from the style of its scene.</summary>
public interface IStylized
{
    void SetStyle(IStyle style);
}
