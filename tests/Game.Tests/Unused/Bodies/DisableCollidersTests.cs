using Mirevale.Unused.Bodies;

namespace Mirevale.Tests.Unused.Bodies;

public class DisableCollidersTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Objects_pass_through_each_other_if_disabled(bool isDisabled)
    {
        Loop.Begin();
        SceneObject floor = Scenes.Active.Add(new SceneObject("floor") { new SceneObject("plank") { new Collider(Shape.Box(10, 1)) } });
        SceneObject stone = Scenes.Active.Add(new SceneObject("stone", position: new(0, 2)) { new Body(), new Collider(Shape.Box(1, 1)) });
        if (isDisabled)
            Scenes.Active.Add(new SceneObject("filter") { new DisableColliders { objectA = floor, objectB = stone } });
        for (int i = 0; i < 120; i++)
            Loop.Frame(1 / 60d);
        Assert.Equal(isDisabled, stone.Position.Y < 0);
    }
}
