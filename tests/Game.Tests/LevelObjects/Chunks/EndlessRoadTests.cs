using Mirevale.Effects.Styles;
using Mirevale.Equipment.Vehicles;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Roles;
using Mirevale.LevelObjects.Chunks;
using Mirevale.LevelObjects.Terrain;

namespace Mirevale.Tests.LevelObjects.Chunks;

public class EndlessRoadTests
{
    const float RoadStartX = 40;

    static MapChunkSystem Road => Scenes.First<MapChunkSystem>()!;

    [Theory]
    [InlineData(VehicleType.ShoppingCart_0)]
    [InlineData(VehicleType.Chair_0)]
    [InlineData(VehicleType.Skate_0)]
    [InlineData(VehicleType.Scooter_0)]
    [InlineData(VehicleType.Motorcycle_0)]
    [InlineData(VehicleType.Bike_0)]
    [InlineData(VehicleType.Jeep_0)]
    [InlineData(VehicleType.Wheelchair_0)]
    [InlineData(VehicleType.Helicopter_0)]
    public void Every_vehicle_clears_the_first_ramp_by_just_accelerating(VehicleType vehicle)
    {
        using Play play = Play.Start("Level22", seed: 1);
        play.Wait(0.5);
        VehicleCommands.Take($"{vehicle}").Forget();
        play.Wait(0.5);
        play.Hold(Key.Space, 0.1);
        play.Press(Key.Right);
        play.Until(static () => SPlayer.instance.controller.GetCurrentRootT().Position.X > 25, within: 12);
    }

    /// <summary>The finishing arch the player has to reach doesn't exist yet.</summary>
    [Fact]
    public void Players_without_a_vehicle_walk_along_the_road()
    {
        using Play play = Play.Start("Level22");
        play.Until(static () => GameSystem.inst.Exists() && Road.Chunks.Count > 0);
        Assert.Equal(SOrientation.right, GameSystem.inst.GetWalkDirection(RoadStartX));
    }

    /// <summary>Neighbouring chunks have to join up, and everything left behind has to be removed, even enemies.</summary>
    [Fact]
    public void The_road_never_ends_and_old_chunks_disappear()
    {
        using Play play = Play.Start("Level22", seed: 1);
        play.Until(static () => GameSystem.inst.Exists() && Road.Chunks.Count > 0);
        var traveller = Scenes.Active.Add(new SceneObject("traveller"));
        CameraFollow.inst!.target = traveller;
        var objectCounts = new List<int>();
        for (int x = 0; x <= 3000; x += 10)
        {
            traveller.Position = new(x, 0);
            CameraFollow.inst.SetPosition(traveller.Position);
            play.Frames(2);
            MapChunk[] chunks = [.. Road.Chunks];
            Assert.All(chunks.Zip(chunks.Skip(1)), static pair => Assert.Equal(pair.First.Right.Position, pair.Second.Left.Position));
            if (x % 300 == 0)
                objectCounts.Add(GameCommands.ObjectCount);
        }
        Assert.InRange(objectCounts[^1], 0, 1.5 * objectCounts[1]);

        play.Hold(Key.Space, 0.1);
        play.Wait(0.5);
        play.Hold(Key.R, 0.1);
        play.Frames(3);
        Assert.InRange(CameraFollow.inst.Object.Position.X, 0, 20);
        Assert.Equal(RoadStartX, Road.Chunks[0].Left.Position.X, 0.01);
        var enemies = new List<SEnemy>();
        Scenes.All(enemies);
        Assert.True(enemies.Count <= Road.Chunks.Count);
    }

    [Fact]
    public void New_chunks_use_the_colours_of_the_level()
    {
        using Play play = Play.Start("Level22", seed: 1);
        play.Until(static () => GameSystem.inst.Exists() && Road.Chunks.Count > 0);
        SO_Style night = Assets.Get<SO_Style>("Styles/Night")!;
        Scenes.Active.Add(new SceneObject("style") { new StyleManager { Style = night } });
        Road.ForceSpawnChunk(new("Blue", Build));
        Assert.Equal(night.GetColor("wall"), Road.Chunks[^1].GetInChildren<Terrain2D>()!.Color);

        static SceneObject Build()
        {
            SceneObject ground = Assets.Get<Template>("Prefabs/Terrain/Jungle")!.Build();
            ground.Get<Terrain2D>()!.ColorId = "wall";
            var chunk = new MapChunk { Left = new("left"), Right = new("right", position: new(10, 0)) };
            return new("chunk") { chunk, chunk.Left, chunk.Right, ground };
        }
    }
}
