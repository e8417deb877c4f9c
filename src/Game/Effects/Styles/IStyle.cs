namespace Mirevale.Effects.Styles;

/// <summary>A palette: colours by their names.</summary>
public interface IStyle
{
    void Init();

    Color GetColor(string id);
}
