namespace Mirevale.Ui.Screens.Kit;

/// <summary>
/// A finished piece that goes into a larger one. Builders return the component that a screen works with; wherever it stands in its piece,
/// the whole piece comes along: <c>Make.Column(screen.Title = Make.Title(), screen.Rows = Make.List())</c>.
/// </summary>
public readonly struct Element(SceneObject piece)
{
    public SceneObject Object { get; } = RootOf(piece);

    public static implicit operator Element(Destroyable part) => new(part as SceneObject ?? ((Component)part).Object);

    static SceneObject RootOf(SceneObject o) => o.Parent is { } parent ? RootOf(parent) : o;
}
