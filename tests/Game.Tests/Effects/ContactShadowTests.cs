using Mirevale.Effects;
using Mirevale.LevelObjects.Buildings;
using Mirevale.LevelObjects.Explosives;
using Mirevale.Tests.Maps;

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
        var shadow = new ContactShadow { GetBounds = () => Box.FromCenter(new(1.75f * edge, 2), new(1, 2)) };
        Scenes.Active.Add(new SceneObject { shadow });
        play.Wait(0.1);
        Assert.NotEmpty(shadow.VisiblePoints);
        Assert.All(shadow.VisiblePoints, static point => Assert.Equal(1, point.Y, 0.01));
    }

    [Fact]
    public void Cars_have_a_shadow_on_slopes()
    {
        using Play play = Figures.OpenSandbox();
        Scenes.Active.Add(new SceneObject("slope", position: new(0, 2), angle: 20, layer: "ground") { new Collider(Shape.Box(12, 1)) });
        SceneObject car = Assets.Get<Template>("Prefabs/Vehicles/Jeep_0")!.Create();
        (car.Position, car.Angle) = (new(0, 2.7f), 20);
        play.Wait(0.1);
        List<float> shadow = [.. car.GetAllInChildren<ContactShadow>().SelectMany(static part => part.VisiblePoints).Select(static point => point.X)];
        Assert.InRange(shadow.Max() - shadow.Min(), 3, 6);
    }

    [Fact]
    public void Only_the_lowest_crate_of_a_stack_casts_a_shadow_on_the_ground()
    {
        using Play play = Figures.OpenSandbox();
        SceneObject[] crates = [.. Enumerable.Range(0, 3).Select(static _ => Assets.Get<Template>("Prefabs/LevelObjects/Box")!.Create())];
        foreach ((int i, SceneObject crate) in crates.Index())
            crate.Position = new(3, 0.5f + i);
        play.Wait(2);
        Assert.Equal([true, false, false], crates.Select(static crate => crate.Get<ContactShadow>()!.VisiblePoints.Any()));
    }

    [Fact]
    public void Shadows_follow_objects_that_return_to_their_place_during_a_pause()
    {
        using Play play = Figures.OpenSandbox();
        SceneObject crate = Assets.Get<Template>("Prefabs/LevelObjects/Box")!.Create();
        crate.Position = new(3, 0.5f);
        play.Wait(1);
        Clock.Pause(crate);
        crate.Position = new(-3, 0.5f);
        play.Wait(0.1);
        Assert.Equal(-3, crate.Get<ContactShadow>()!.VisiblePoints.Average(static point => point.X), 0.1);
    }

    [Fact]
    public void Barrels_in_players_maps_have_a_shadow()
    {
        using Play play = Play.Start();
        play.PlayMap("""{ "Type": 1, "Pos": "vec2(0,-3)", "Scale": "vec2(32,3)" }, { "Type": 6 }, { "Type": 8, "Pos": "vec2(4,0.59)" }""");
        play.Wait(1);
        Assert.NotEmpty(Scenes.First<Explosive>()!.Get<ContactShadow>()!.VisiblePoints);
    }

    [Fact]
    public void Walls_in_players_maps_hide_the_shadows_behind_them()
    {
        using Play play = Play.Start();
        play.PlayMap("""{ "Type": 1, "Pos": "vec2(0,-3)", "Scale": "vec2(32,3)" }, { "Type": 6 }, { "Type": 8, "Pos": "vec2(4,0.59)" }, { "Type": 31, "Pos": "vec2(4,1)", "Properties": [{ "Property": "'SortingOrder'", "Value": 1 }, { "Property": "'HasCollision'", "Value": false }] }""");
        play.Wait(1);
        int[] blocks = [.. Scenes.All<Block>().Select(static block => block.Face.Order)];   // the ground and the wall
        Assert.InRange(Scenes.First<Explosive>()!.Get<ContactShadow>()!.Order, blocks.Min(), blocks.Max() - 1);
    }
}
