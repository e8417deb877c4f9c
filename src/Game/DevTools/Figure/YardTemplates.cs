namespace Mirevale.DevTools.Figure;

static class YardTemplates
{
    [Template("DevTools/Figure/Yard")]
    static SceneObject Yard() => new("yard") { new FigureYard(), new SceneObject("view", at: new(0, 3)) { new Camera { Size = 5 } } };
}
