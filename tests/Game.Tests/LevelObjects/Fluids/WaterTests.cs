using Mirevale.Core.Bodies;
using Mirevale.Equipment.Vehicles;
using Mirevale.Gameplay.Roles;
using Mirevale.LevelObjects.Fire;
using Mirevale.LevelObjects.Fluids;
using Mirevale.Unused.Bodies;

namespace Mirevale.Tests.LevelObjects.Fluids;

public class WaterTests
{
    /// <summary>The template measures 8 by 4 metres. In physics, nothing shrinks below 1 % of its size.</summary>
    [Theory]
    [InlineData(0.625f, 1, 0, false, 5, 4, 26)]
    [InlineData(0.00125f, 1, 0, false, 0.08f, 4, 6)]
    [InlineData(62.5f, 2, 0, false, 500, 8, 2501)]
    [InlineData(1, 0.5f, 90, true, 2, 8, 11)]
    public void Water_stays_level_and_fills_the_area_it_was_placed_over(float scaleX, float scaleY, float angle, bool flipped, float width, float height, int pointCount)
    {
        using Play play = Play.Start("Test_Floor");
        Water water = SpawnWater(new(3, 9));
        (water.Object.Scale, water.Object.Angle, water.Object.Flipped) = (new(scaleX, scaleY), angle, flipped);
        play.Wait(0.5);
        Assert.Equal(pointCount, water.pointCount);
        Assert.Equal(0, water.points[0].x);
        Assert.Equal(width, water.points[^1].x, 0.01f);
        Assert.Equal(9 + height / 2, water.FluidTopLevel, 0.01f);
        Assert.Equal(3, water.FluidCollider.Bounds.Center.X, 0.01f);
        Assert.InRange(Vector2.Distance(new(width, height), water.FluidCollider.Bounds.Size), 0, 0.02f);
        Assert.Equal(width, water.meshRend.Bounds.Size.X, 0.02f);
    }

    [Fact]
    public void A_push_only_moves_the_surface_nearby()
    {
        using Play play = Play.Start("Test_Floor");
        Water water = SpawnWater(new(0, 500));   // out of sight, where nothing else moves it
        play.Wait(0.1);
        water.Push(new(0, 502), new(7, -1), 0.4f);
        Assert.Equal([0, -0.2f, -0.4f, -0.2f, 0], water.points[18..23].Select(static point => MathF.Round(point.v, 3)));
    }

    [Theory]
    [InlineData(200, 0.2f)]
    [InlineData(850, 0.85f)]
    [InlineData(2000, 4)]
    public void Denser_crates_float_deeper(float density, float depth)
    {
        using Play play = Play.Start("Test_Floor");
        Water water = SpawnWater(new(20, 2));
        var crate = new SceneObject("crate", new(20, 6), angle: 25) { new Collider(Shape.Box(1, 1)), new Body { Mass = 6 }, new AdditionalPhysicsParams { Density = density } };
        Scenes.Active.Add(crate);
        play.Wait(10);
        Vector2 position = crate.Position;
        Assert.Equal(depth, water.FluidTopLevel - (position.Y - 0.5f), 0.03f);
        Assert.Equal(0, MathF.Sin(float.DegreesToRadians(2 * crate.Angle)), 0.05f);
        play.Wait(1);
        Assert.InRange(Vector2.Distance(position, crate.Position), 0, 0.01f);
    }

    [Fact]
    public void A_light_crate_resurfaces_without_jumping_out_of_the_water()
    {
        using Play play = Play.Start("Test_Floor");
        Water water = SpawnWater(new(20, 2));
        SceneObject box = Assets.Get<Template>("Prefabs/LevelObjects/Box")!.Create();
        box.Position = new(20, 16);
        play.Until(() => box.Position.Y < water.FluidTopLevel - 1);
        float maxHeight = float.MinValue;
        for (int i = 0; i < 180; i++)
        {
            play.Frames(1);
            maxHeight = Math.Max(maxHeight, box.Position.Y);
        }
        Assert.InRange(maxHeight - water.FluidTopLevel, 0, 0.55f);
    }

    [Fact]
    public void A_jeep_parked_next_to_a_lake_does_not_move()
    {
        using Play play = Play.Start("Test_Floor");
        SpawnWater(new(20, 2));
        Vehicle jeep = Assets.Get<Template>("Prefabs/Vehicles/Jeep_0")!.Create<Vehicle>();
        jeep.Object.Position = new(14.5f, 0.1f);
        play.Wait(1);
        Assert.InRange(jeep.GetBounds().High.X, 16, 17);   // its bumper is in the water
        Assert.Equal(0, jeep.GetBounds().Low.Y, 0.1f);
    }

    [Fact]
    public void Water_puts_out_a_burning_crate()
    {
        using Play play = Play.Start("Test_Floor");
        SpawnWater(new(20, 2));
        var box = Assets.Get<Template>("Prefabs/LevelObjects/Box")!.Create<FlammableComponent>();
        box.Object.Position = new(20, 6);
        box.SetOnFire(100);
        play.Wait(0.1);
        Assert.True(box.isOnFire);
        play.Until(() => !box.isOnFire, within: 2);
    }

    [Fact]
    public void Water_puts_out_a_burning_figure_which_then_resurfaces()
    {
        using Play play = Play.Start("Test_Floor");
        play.Until(static () => Game.gameMode is { IsRunning: true });
        SController figure = SPlayer.instance.controller;
        figure.Object.Position = new(0, 9);
        Water water = SpawnWater(new(0, 2));
        figure.PerformRunJump(new());
        figure.SetBurning(100);
        play.Until(() => GetHeadHeight() < water.FluidTopLevel - 0.5f, within: 3);
        float health = figure.health;
        play.Wait(6);
        Assert.Equal(health, figure.health);
        Assert.True(figure.physicsController.IsInFluid);
        Assert.InRange(GetHeadHeight(), water.FluidTopLevel, water.FluidTopLevel + 0.4f);

        float GetHeadHeight() => figure.physicsController.GetPhysicsLimb("head")!.col.Bounds.Center.Y;
    }

    /// <summary>The lift increases by the body's weight for every <c>sinking</c> metres of depth. Values of 0 or less are replaced with a minimum.</summary>
    [Theory]
    [InlineData(0.6f, 0.18f)]
    [InlineData(0, 0.003f)]
    public void Objects_with_buoyancy_float_in_any_trigger_named_Water(float sinking, float depth)
    {
        using Play play = Play.Start("Test_Floor");
        Scenes.Active.Add(new("Water", position: new(20, 5), layer: "zone") { new Collider(Shape.Box(6, 4)) { IsTrigger = true } });
        var buoy = new SceneObject("buoy", position: new(20, 6.9f)) { new Collider(Shape.Circle(0.3f)), new Body { Drag = 2 }, new Buoyancy { sinking = sinking } };
        Scenes.Active.Add(buoy);
        play.Wait(10);
        Assert.Equal(7 - depth, buoy.Position.Y, 0.02f);
    }

    static Water SpawnWater(Vector2 at)
    {
        var water = Assets.Get<Template>("Prefabs/LevelObjects/Water")!.Create<Water>();
        water.Object.Position = at;
        return water;
    }
}
