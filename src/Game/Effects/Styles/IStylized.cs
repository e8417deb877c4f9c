namespace Mirevale.Effects.Styles;

/// <summary>Something that takes its colours from the scene's style.</summary>
public interface IStylized
{
    void SetStyle(IStyle style);
}
