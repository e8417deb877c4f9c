using Mirevale.Effects;

namespace Mirevale.Tests.Effects;

public class ContactShadowTests
{
    [Theory]
    [InlineData(-1)]
    [InlineData(1)]
    public void Shadows_fall_on_the_ledge_a_figure_stands_on(int edge)
    {
        using Play play = Figures.OpenSandbox();
        Scenes.Active.Add(new SceneObject("ledge", layer: "ground") { new Collider(Shape.Box(4, 2)) });
        SceneObject shadowObject = Scenes.Active.Add(new SceneObject("shadow") { new ContactShadow { GetBounds = () => Box.FromCenter(new(1.8f * edge, 2), new(1, 2)) } });
        play.Wait(0.1);
        LineVisual shadow = shadowObject.Get<LineVisual>()!;
        Assert.True(shadow.Enabled);
        Assert.All(shadow.Points, static point => Assert.InRange(point.Y, 0.9f, 1));
    }
}
