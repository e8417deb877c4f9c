using Mirevale.Unused.Bodies;

namespace Mirevale.Tests.Unused.Bodies;

public class DisableCollidersTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_stone_falls_through_what_it_shall_not_touch(bool passes)
    {
        Loop.Begin();
        SceneObject floor = Scenes.Active.Add(new SceneObject("floor") { new SceneObject("plank") { new Collider(Shape.Box(10, 1)) } });
        SceneObject stone = Scenes.Active.Add(new SceneObject("stone", at: new(0, 2)) { new Body(), new Collider(Shape.Box(1, 1)) });
        if (passes)
            Scenes.Active.Add(new SceneObject("filter") { new DisableColliders { objectA = floor, objectB = stone } });
        for (int i = 0; i < 120; i++)
            Loop.Frame(1 / 60d);
        Assert.Equal(passes, stone.Position.Y < 0);
    }
}
