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
        SceneObject shadow = Scenes.Active.Add(new SceneObject("shadow") { new ContactShadow { GetBounds = () => Box.FromCenter(new(1.8f * edge, 2), new(1, 2)) } });
        play.Wait(0.1);
        Assert.True(shadow.Get<LineVisual>()!.Enabled);
        Assert.All(shadow.Get<LineVisual>()!.Points, static point => Assert.InRange(point.Y, 0.9f, 1));
    }

    [Fact]
    public void Cars_have_a_shadow_on_slopes()
    {
        using Play play = Figures.OpenSandbox();
        Scenes.Active.Add(new SceneObject("slope", position: new(0, 2), angle: 20, layer: "ground") { new Collider(Shape.Box(12, 1)) });
        SceneObject car = Assets.Get<Template>("Prefabs/Vehicles/Jeep_0")!.Create();
        (car.Position, car.Angle) = (new(0, 2.7f), 20);
        play.Wait(0.1);
        LineVisual shadow = car.GetInChildren<ContactShadow>()!.Get<LineVisual>()!;
        Assert.True(shadow.Enabled);
        Assert.InRange(shadow.Points[^1].X - shadow.Points[0].X, 3, 6);
    }
}
