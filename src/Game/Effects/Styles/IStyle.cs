namespace Mirevale.Effects.Styles;

/// <summary>A palette of named colours.</summary>
public interface IStyle
{
    void Init();

    Color GetColor(string id);
}
