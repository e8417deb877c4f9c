namespace Mirevale.Effects.Styles;

/// <summary>Takes its colour from whatever style its scene is given.</summary>
public interface IStylized
{
    void SetStyle(IStyle style);
}
